uniform float sink; // so deep the face of the ground goes down

const float slant = 0.9; // what lies on it is seen aslant: so far to the side for one unit towards us

// 0..1: how much of it is lost so far below the edge. What lies in view keeps its shapes; only farther down they fade.
float sunkHere(float past) { return 0.95 * smoothstep(0.3, 1.5, past / sink + 0.1 * (noise(vec2(place.x * 0.09, seed)) - 0.5)); }

// What the hairs of a brush leave along its way.
float hairs() { return noise(vec2(place.x * 0.8, place.y * 15.0)); }
