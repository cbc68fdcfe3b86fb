#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/presentation/presenters/IPresenter.h"

namespace Morvane::Core {

/// Base of presenters: follows one model at a time. Derived classes listen to it in `OnModelAttached`, and show it in
/// `UpdateModel`.
template <class TSourceModel>
class BasePresenter : public BaseBehaviour, public IPresenter<TSourceModel>, public IDisposable {
public:
    void Initialize(TSourceModel& model) override
    {
        if (ModelsCompare(model))
            return;
        DetachModel();
        _sourceModel = model;
        AttachModel();
    }

    const Engine::Ref<TSourceModel>& GetSourceModel() const { return _sourceModel; }

protected:
    void Dispose() override
    {
        DetachModel();
        _sourceModel = nullptr;
    }

    /// For what is heard until another model is presented: `model.Changed.Add(WhilePresenting(this), &Sum::Show)`.
    template <class T>
    static Engine::PhaseListener<T> WhilePresenting(T* presenter)
    {
        return { presenter, presenter->_presenting.GetIdentity() };
    }

    virtual bool CanAttachModel() const { return true; }
    /// After each new model.
    virtual void UpdateModel() = 0;
    virtual void OnModelAttached() { }
    virtual void OnModelDetaching() { }
    /// Whether the model is the one that is presented already.
    virtual bool ModelsCompare(TSourceModel& model) const { return _sourceModel == Engine::Ref<TSourceModel>(model); }

    void AttachModel()
    {
        if (_isModelAttached || !CanAttachModel() || !_sourceModel)
            return;
        _isModelAttached = true;
        OnModelAttached();
        UpdateModel();
    }
    void DetachModel()
    {
        if (!_isModelAttached)
            return;
        _isModelAttached = false;
        _presenting.End();
        if (_sourceModel)
            OnModelDetaching();
    }

private:
    Engine::Ref<TSourceModel> _sourceModel;
    bool _isModelAttached = false;
    Engine::Phase _presenting;
};

}
