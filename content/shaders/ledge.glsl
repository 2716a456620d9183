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

// 0..1: a wet wash over a thinner one. Both bled upwards into damp paper, here a little and there far, and pooled below. past: below the edge.
float washHere(float past, float weight) {
    float ran = cloud(place * vec2(0.06, 0.24) + seed) - 0.5, wet = smoothstep(0.2, 0.9, noise(place * 0.17 + seed)), soft = 0.12 + 1.2 * wet;
    float bled = 2.2 * ran + 0.6 * (noise(place * vec2(0.3, 0.9) + seed) - 0.5) + 0.2 * noise(place * vec2(1.3, 2.1));
    float into = past - sink * mix(0.42, 0.8, weight * weight * weight) + smoothstep(0.0, 1.5, past) * bled;
    float thinner = 0.34 * smoothstep(-soft, soft, into + 0.9 + 1.3 * wet);
    return mix(thinner, 1.0 - 0.1 * wet, smoothstep(-soft, soft, into));
}
