// Ink that covers everything.
vec3 wash() { return ink * (0.75 + 0.3 * cloud(place * 0.9 + 4.0)); }
