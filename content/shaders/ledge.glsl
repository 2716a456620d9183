// Where the floor ends towards us, and what the face below it sinks into: the ground asks, and whatever is buried in it.
uniform float stairs;   // height of the steps that slopes are cut into; 0: none, it was never hewn
uniform float sink;     // so deep the face goes down
uniform float heart;    // where it is painted strongly; between one heart and the next hardly anything is drawn
uniform float hearts;   // from one to the next

const float coping = 0.95, kerb = 0.4; // of what was laid

float toHeart(float x) { return abs(fract((x - heart) / hearts + 0.5) - 0.5) * hearts; }

// Of the brush: 1 in the heart of a picture, and an echo half way to the next.
float weightHere() {
    float beside = toHeart(place.x), uneven = 7.0 * (noise(vec2(place.x * 0.16, seed)) - 0.5);
    return max(smoothstep(18.0, 5.0, beside + uneven), 0.5 * smoothstep(11.0, 3.0, hearts / 2.0 - beside + uneven));
}

// So far below its line the floor ends.
float lipHere() {
    return stairs > 0.0 ? coping + kerb : 0.5 + 0.9 * noise(vec2(place.x * 0.09, seed + 4.0)) + 0.25 * noise(vec2(place.x * 0.6, seed));
}

// Its front edge is one long stroke, thick in the heart, thin elsewhere.
float edgeHere(float weight) {
    return 0.05 + (0.12 + 0.75 * weight) * pow(noise(vec2(place.x * 0.21 + seed, 1.0)), 1.5) + 0.08 * noise(vec2(place.x * 1.7, 8.0));
}

// 0..1: a broad brush was pulled along the ground, twice, the second time lower and with more ink. Its hairs parted at the border.
// past: below the edge.
float washHere(float past, float weight) {
    float hair = noise(vec2(place.x * 0.09, place.y * 6.0 + seed)), fine = noise(vec2(place.x * 0.4, place.y * 17.0));
    float drift = 1.5 * (noise(vec2(place.x * 0.05, seed + 1.0)) - 0.5) + 1.7 * (hair - 0.5) + 0.5 * (fine - 0.5);
    float into = past - sink * mix(0.42, 0.8, weight * weight * weight) + smoothstep(0.0, 1.5, past) * drift;
    return mix(0.34 * smoothstep(-0.15, 0.15, into + 1.5), 0.95, smoothstep(-0.2, 0.4, into));
}
