const float slant = 0.9; // what lies on it is seen aslant: so far to the side for one unit towards us

// 0..1: how wet the brush was here.
float wet() { return sway(place * vec2(0.7, 1.6)); }

// So much ink is missing so far below the edge, where it ran out over bare paper: pale washes end first, dark ones hang lower.
// A broad brush went over it aslant.
float ranOut(float past) {
    float reach = 3.2 * noise(vec2(place.x * 0.12, seed + 3.0)) + 1.5 * sway(place * vec2(0.5, 0.35) + seed);
    float brushed = 1.3 * sway(rotated(place, 0.6) * vec2(0.6, 2.2));
    return 2.4 * smoothstep(2.2, 4.6, past + 1.65 - reach + brushed);
}
