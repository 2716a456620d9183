const float slant = 0.9; // what lies on it is seen aslant: so far to the side for one unit towards us

// 0..1: how wet the brush was here.
float wet() { return sway(place * vec2(0.7, 1.6)); }

// So much ink is missing so far below the edge, where it ran out over bare paper: pale washes end first, dark ones hang lower.
float ranOut(float past) {
    float reach = 3.2 * noise(vec2(place.x * 0.12, seed + 3.0)) + 1.5 * sway(place * vec2(0.5, 0.35) + seed);
    return 2.4 * smoothstep(0.8, 6.0, past + 2.3 - reach);
}
