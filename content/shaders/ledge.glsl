const float slant = 0.9; // what lies on it is seen aslant: so far to the side for one unit towards us

// 0..1: how wet the brush was here.
float wet() { return sway(place * vec2(0.7, 1.6)); }

float pixel; // in units

// 1 inside a border, 0 outside, and nothing between them that is broader than a pixel. inside: in units.
float sharp(float inside) { return clamp(inside / pixel + 0.5, 0.0, 1.0); }

// What is seen of the face so far below its edge: it sinks into the same mist as all that stands far away, here sooner and there later.
// Its darkest lines and a grey wash go on for a while.
float misted(float past, float ink) {
    float until = 2.4 + 2.2 * noise(vec2(place.x * 0.09, seed + 3.0)) + 0.5 * sway(place * vec2(0.4, 0.9) + seed);
    float lines = 0.35 * max(ink - 1.0, 0.0) * smoothstep(9.0, 2.0, past), grey = 0.35 * smoothstep(2.0 * until, 0.0, past);
    return mix(lines, ink, smoothstep(until, 0.2 * until, past)) + grey;
}
