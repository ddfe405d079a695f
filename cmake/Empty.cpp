// Only here to compile headers with.
