// Part of the tests only when they run with sanitizers.

// A graphics driver keeps some memory until the process ends. It stays loaded, or that memory would count as lost.
extern "C" int dlclose(void*) { return 0; }

// The sanitizer's own stack fills up with what routines have left there, and each further call searches all of it.
extern "C" const char* __asan_default_options() { return "detect_stack_use_after_return=0"; }

// On a desktop, the library that looks for the session bus keeps what it has found.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1"; }
