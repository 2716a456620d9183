// What is gone in the end draws together in drops. Whoever includes this says where its ink is.
const float apart = 0.42; // the places that draw it
float inkAt(vec2 p);

// How much of it comes to here: some of these places are strong, others weak. At 1.5 nothing is left.
float drawnTogether(vec2 p, float own) {
    vec2 cell = floor(p / apart);
    float sum = 0.0;
    for (int i = 0; i < 9; i++) {
        vec2 there = cell + vec2(i % 3 - 1, i / 3 - 1), heart = there + 0.2 + 0.6 * vec2(hash(there + own), hash(there + own + 17.0));
        float near = max(1.0 - dot(p / apart - heart, p / apart - heart), 0.0);
        if (near > 0.0) sum += near * near * (0.3 + 1.2 * hash(there + own + 31.0)) * inkAt(apart * heart);
    }
    return sum;
}

// Of a place with ink: whether it is still there, when so much has parted.
float isLeft(vec2 p, float own, float parted, float ink) {
    float wet = parted > 0.0 && ink > 0.0 ? drawnTogether(p, own) + 0.1 - 1.6 * parted : 1.0;
    return clamp(wet / max(fwidth(wet), 0.01) + 0.5, 0.0, 1.0);
}
