// The address check also tells of memory that nobody gave back. Graphics drivers keep some until
// they are unloaded, and are unloaded too early for the check to see that: so they stay.
#ifdef __SANITIZE_ADDRESS__
extern "C" int dlclose(void*) { return 0; }
#endif
