const float slant = 0.9; // what lies on it is seen aslant: so far to the side for one unit towards us

// 0..1: how wet the brush was here.
float wet() { return sway(place * vec2(0.7, 1.6)); }

float pixel; // in units

// 1 inside a border, 0 outside, and nothing between them that is broader than a pixel. inside: in units.
float sharp(float inside) { return clamp(inside / pixel + 0.5, 0.0, 1.0); }

// What the brush left of the face so far below its edge: a calm wash, which dried with a border, and below it here and there one more stroke
// along the ground, whose hairs ran dry one after the other. Only the darkest lines go on over bare paper.
float dried(float past, float ink) {
    const float every = 41.0;
    float number = floor(place.x / every), own = hash(vec2(number, seed + 3.0)), along = place.x - (number + 0.3 * own) * every;
    float calm = 1.3 + 1.7 * noise(vec2(place.x * 0.11, seed + 3.0)) + 0.7 * sway(place * vec2(0.4, 0.9) + seed) - past;
    float stroke = calm + 1.1 * smoothstep(0.0, 5.0, along), hairs = noise(vec2(place.x * 0.12, past * 9.0)) + (8.0 + 15.0 * own - along) / 6.0;
    float inside = max(calm, min(stroke, 0.5 * hairs - 0.5)), rim = 0.25 * smoothstep(0.12, 0.04, hairs > 1.0 ? stroke : calm);
    return mix(max(ink - 1.2, 0.0), ink * smoothstep(6.0, 1.0, past) + rim, sharp(inside));
}
