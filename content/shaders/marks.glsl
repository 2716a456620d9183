#include "ledge"

// What the faces of the ground are drawn with: lines and folds of a brush, and the rock, earth and blocks that are made of them.
float weight;           // of the brush: 1 in the heart of a picture

// Upright folds side by side, no two of one width. Distances to its borders, and a number of its own.
struct Fold { float left, right, own; };

const float broad = 7.0, narrow = 2.3; // units

Fold foldAt(float x, float width) {
    x /= width;
    float cell = floor(x), border = cell + 0.7 * hash(vec2(cell, seed));
    if (x < border) border = --cell + 0.7 * hash(vec2(cell, seed));
    return Fold((x - border) * width, (cell + 1.0 + 0.7 * hash(vec2(cell + 1.0, seed)) - x) * width, hash(vec2(cell + 13.7, seed)));
}

float border(Fold fold) { return min(fold.left, fold.right); }

// No hand draws a straight line.
vec2 byHand(vec2 p) {
    vec2 shake = vec2(noise(p * vec2(0.9, 1.3) + seed), noise(p * vec2(0.8, 1.1) + 17.0));
    return p + 0.09 * shake + 0.25 * vec2(0.0, noise(p * 0.21) - 0.5);
}

// Where the brush has been at all: between two clumps hardly anything is drawn.
float clumps(float every) { return smoothstep(0.3, 0.62, noise(vec2(place.x / every + seed, 6.0 + place.y * 0.07))); }

// What its hairs leave along its way.
float hairs() { return noise(vec2(place.x * 0.8, place.y * 15.0)); }

// A thin line, so far away. What was hardly pressed isn't seen.
float joint(float away, float press) {
    float thick = 0.02 + 0.13 * press * press;
    return smoothstep(0.2, 0.6, press) * smoothstep(thick, thick * 0.35, away);
}

// Where this place would lie if the folds hung straight: they step back at ledges.
float unbent(float depth) {
    float ledge = depth * 0.9 + 2.0 * noise(vec2(place.x * 0.2, seed));
    ledge = floor(ledge) + smoothstep(0.6, 0.95, fract(ledge));
    return place.x + 1.6 * (noise(vec2(ledge * 0.7, place.x * 0.12)) - 0.5) + 0.5 * (cloud(place * vec2(0.5, 1.1)) - 0.5);
}

// Their ink: pale towards the light, dark before the next one, each down to where its brush ran dry.
float folds(float x, float depth, float width) {
    Fold fold = foldAt(x, width);
    float across = fold.left / (fold.left + fold.right);
    float ends = width * (0.25 + 1.3 * fold.own * fold.own) * (0.7 + 0.6 * noise(vec2(x * 1.1, fold.own * 9.0)));
    float wet = smoothstep(ends, ends * 0.25, depth), threads = noise(vec2(x * 8.0 + fold.own * 40.0, depth * 0.5));
    float touches = smoothstep(0.0, 0.3, threads + 1.3 * wet - 0.75);
    float shade = 2.4 * smoothstep(0.25, 1.05, across + 0.5 * (cloud(vec2(x * 0.7, depth * 0.5)) - 0.5));
    float washes = (floor(shade) + smoothstep(0.3, 0.6, fract(shade))) / 2.4; // one over the other, each with a border
    float press = noise(vec2(depth * 0.8, fold.own * 50.0)) * (0.5 + 0.9 * exp(-depth * 0.7));
    return touches * (0.3 + 0.7 * wet) * (0.85 * washes * washes + 2.6 * press * smoothstep(0.06 + 0.26 * press, 0.03, fold.right));
}

// A cliff seen from the side: folds that hang from the line, cuts of the brush down their dark sides, and soon nothing but paper.
float rock(float depth) {
    float x = unbent(depth);
    float patch = smoothstep(0.25, 0.7, noise(vec2(place.x * 0.09 + seed, 4.0)));
    float dark = folds(x, depth, broad) + folds(x + 31.0, depth, narrow) * (0.25 + 0.75 * patch);
    float shadow = min(dark, 1.0);
    float cuts = strokes(vec2(x, place.y), vec2(0.75, 0.085), 1.5, 0.05 + 0.55 * shadow);
    return 0.05 + 0.65 * dark + cuts * (0.2 + 0.9 * shadow);
}

// Trodden earth: a wash below the line, low banks that run along it, thin strokes between them, and soon nothing but paper.
float earth(float depth) {
    float x = uv.x, near = exp(-depth * 0.5), patch = smoothstep(0.3, 0.7, noise(vec2(x * 0.11 + seed, depth * 0.25)));
    float banks = 0.0;
    for (float i = 0.0; i < 3.0; i++) {
        float below = depth - 0.5 - 1.5 * i - 2.2 * cloud(vec2(x * 0.05 + 17.0 * i, seed));
        float press = smoothstep(0.42, 0.8, noise(vec2(x * 0.075 + 40.0 * i, seed + 3.0))) / (1.0 + 0.5 * i);
        float thick = 0.03 + 0.16 * press * noise(vec2(x * 0.5, i));
        banks += press * (1.2 * smoothstep(thick, thick * 0.4, abs(below)) + 0.55 * step(0.0, below) * exp(-below * 1.6));
    }
    vec2 p = vec2(x * 0.25, depth + 0.5 * noise(vec2(x * 0.2, depth * 0.3))); // squeezed: the strokes hardly cross
    float fine = strokes(p + 40.0, vec2(0.5, 0.05), 0.0, 0.08 + 0.5 * near * patch);
    float falls = max(depth, 0.0), across = place.x + 0.9 * falls + 0.5 * noise(vec2(place.x * 0.5, falls * 0.9)); // it breaks off there
    float fibres = (0.7 * folds(across, 0.8 * falls, 3.4) + 0.6 * folds(across + 31.0, falls, 1.3)) * weight;
    return 0.06 + 0.6 * near * near * (0.5 + 0.7 * patch) + 0.4 * banks + 0.5 * fine + fibres;
}

// A broken block in the earth. p: from its middle, down, in its own size. Worn, not cut: a wash lies on all its sides, darkest to the right, and
// the line round it breaks off. Its foot is in the earth.
float withBlock(float ink, vec2 p, float own) {
    float border = 1.0;
    p += 0.24 * (vec2(noise(p * 1.9 + own * 50.0), noise(p * 2.3 + own * 90.0)) - 0.5) + 0.07 * (noise(p * 7.0 + own * 30.0) - 0.5);
    for (float i = 0.0; i < 7.0; i++) {
        float turn = 0.898 * i + 0.55 * hash(vec2(i, own)) + own;
        border = min(border, 0.72 + 0.24 * hash(vec2(own, i)) - dot(p, vec2(cos(turn), sin(turn))));
    }
    float edge = p.x + 1.2 * (fract(own * 7.0) - 0.5) - 0.4 * p.y, top = p.y + 0.42 - 0.2 * fract(own * 5.0) + 0.6 * p.x * (fract(own * 11.0) - 0.5);
    float tone = mix(0.4, mix(0.6, 1.15, smoothstep(-0.06, 0.1, edge)), smoothstep(-0.1, 0.08, top)), press = noise(p * 2.6 + own * 70.0);
    float drawn = tone * (0.8 + 0.4 * hairs()) + 0.5 * strokes(p * 1.6 + own * 50.0, vec2(0.5, 0.05), 1.25, 0.45) + 1.3 * joint(border, 0.9 * press);
    return mix(ink, drawn, smoothstep(0.0, 0.07, border) * smoothstep(0.75, 0.1, p.y));
}

// Few of them, large and small, with rest between. Beside some lies a splinter.
float withBlocks(float ink, float depth) {
    const float apart = 16.0;
    float number = floor(uv.x / apart), own = hash(vec2(number, seed)), other = hash(vec2(number, seed + 7.0)), size = 0.7 + 1.3 * other * other;
    if (own < 0.35 || toHeart((number + 0.5) * apart) < 9.0) return ink; // none where a sight may be
    vec2 away = vec2((fract(uv.x / apart) - 0.5 - 0.5 * (own - 0.65)) * apart, depth - 0.6 - 0.7 * size - 1.6 * fract(own * 9.0));
    ink = withBlock(ink, away / size / vec2(1.25, 1.0), own);
    return other < 0.5 ? ink : withBlock(ink, (away - vec2(own > 0.6 ? 1.6 : -1.5, 0.45) * size) / (0.35 * size), other);
}
