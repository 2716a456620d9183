// Nothing hides her: what lies before her lets the paper through.
uniform vec4 _HeroPlace = vec4(1e9, 1e9, -1e9, 0); // hers, and the height of the ground below her

float fromHer() { return length((place - _HeroPlace.xy) * vec2(1.0, 0.85)); } // she is taller than broad
