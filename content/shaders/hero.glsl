// Nothing hides her: what lies before her lets the paper through.
// Hers, the height of the ground below her, and that of the ground or of the air close below her.
uniform vec4 _HeroPlace = vec4(1e9, 1e9, -1e9, 0);

float fromHer() { return length((place - _HeroPlace.xy) * vec2(1.0, 0.85)); } // she is taller than broad
float flies() { return clamp(_HeroPlace.w - _HeroPlace.z, 0.0, 1.0); } // 1 with no ground close below her
