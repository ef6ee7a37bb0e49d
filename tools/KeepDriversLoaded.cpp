// The software GL driver keeps memory in its own statics. Once it is unloaded, the leak checker takes all that for
// lost; so sanitized programs never unload a library, and the leaks that are left are ours.
extern "C" int dlclose(void*) { return 0; }
