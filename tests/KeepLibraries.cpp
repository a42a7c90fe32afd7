// Nothing is unloaded while tests run. The search for leaks comes last, and without the graphics
// driver's library it would take what that still holds for lost.
extern "C" int dlclose(void*) { return 0; }
