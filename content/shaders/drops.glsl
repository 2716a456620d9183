// What is gone in the end draws together in drops.
const float apart = 0.42; // the places that draw it

float inkAt(vec2 uv) { return clamp(uv, 0.0, 1.0) == uv ? smoothstep(0.9, 1.0, textureLod(picture, vec3(uv, page), 0.0).a) : 0.0; }

// How much ink comes to here: some of these places are strong, others weak. At 1.5 nothing is left.
float drawnTogether(vec2 p, mat3x2 toPicture, float own) {
    vec2 cell = floor(p / apart);
    float sum = 0.0;
    for (int i = 0; i < 9; i++) {
        vec2 there = cell + vec2(i % 3 - 1, i / 3 - 1), heart = there + 0.2 + 0.6 * vec2(hash(there + own), hash(there + own + 17.0));
        float near = max(1.0 - dot(p / apart - heart, p / apart - heart), 0.0);
        if (near > 0.0) sum += near * near * (0.3 + 1.2 * hash(there + own + 31.0)) * inkAt(toPicture * vec3(apart * heart, 1));
    }
    return sum;
}

// Of a place with ink: whether it is still there, when so much has parted.
float isLeft(vec2 p, mat3x2 toPicture, float own, float parted, float ink) {
    float wet = parted == 0.0 ? 1.0 : ink > 0.0 ? drawnTogether(p, toPicture, own) + 0.1 - 1.6 * parted : -1.0;
    return clamp(wet / max(fwidth(wet), 0.01) + 0.5, 0.0, 1.0);
}
