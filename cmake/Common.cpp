// Only here to compile the common headers.
