// The software GL driver keeps memory in its own statics. Once it is unloaded, the leak checker takes all that for
// lost; so sanitized programs never unload a library, and the leaks that are left are ours.
extern "C" int dlclose(void*) { return 0; }

// The driver also holds on to the textures of its last few drawings until it reuses their records, which it packs
// without regard to alignment. The checker must look at unaligned pointers too, or it takes those textures for lost.
extern "C" const char* __lsan_default_options() { return "use_unaligned=1"; }

// Pictures of megabytes pass through the usual quarantine so fast that it only makes every allocation a fresh page.
extern "C" const char* __asan_default_options() {
  return "quarantine_size_mb=48:allocator_release_to_os_interval_ms=-1";
}
