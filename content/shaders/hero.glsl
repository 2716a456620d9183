// Nothing hides her: what lies before her lets the paper through, and black behind her turns grey.
uniform vec4 _HeroPlace = vec4(1e9, 1e9, -1e9, 0); // hers, and the height of the ground below her

float fromHer() { return length((place - _HeroPlace.xy) * vec2(1.0, 0.85)); } // she is taller than broad

// How much of the ink behind her is left: it grows dry towards her, hair by hair.
float leftBehindHer() {
    float hair = noise((place - _HeroPlace.xy) * vec2(0.7, 5.0));
    return 0.35 + 0.65 * smoothstep(1.7, 2.7, fromHer() + 0.7 * (hair - 0.5));
}
