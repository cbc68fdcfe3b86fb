// Part of the tests only when they run with sanitizers. A graphics driver keeps some memory until the process ends.
// It stays loaded, or that memory would count as lost.
extern "C" int dlclose(void*) { return 0; }
