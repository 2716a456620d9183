#include "ledge"

// What the faces of the ground are drawn with: lines, washes and folds of a brush, and the stones, rock and earth that are made of them.

// A painter looks closely along the edge and at a few places below it. Between them lines break off.
float pressed = 1.0;    // how fully lines are drawn here

// Upright folds side by side, no two of one width. Distances to its borders, and a number of its own.
struct Fold { float left, right, own; };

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

// A thin line, so far away, which runs out in a point where the brush is lifted.
float joint(float away, float press) {
    float thick = 0.11 * max(press * pressed - 0.2, 0.0);
    return sharp(thick - away) * clamp(thick / pixel - 0.2, 0.0, 1.0);
}

// One of three clear washes, pale, half dark or dark, never something between them: so the cut through the ground has large shapes.
float wash(float tone) {
    return (tone < 0.42 ? 0.28 : tone < 0.75 ? 0.52 : 0.92) * (0.86 + 0.28 * noise(place * 0.7));
}

// Where two of them meet, so far inside the second.
float washes(float tone, float next, float inside) { return mix(wash(tone), wash(next), sharp(inside)); }

// Pieces of different tones meet in a thin line between both, or their border would show the pixels.
float piece(float drawn, float inside) { return mix(0.5, drawn, sharp(inside - pixel)); }

// Stones that lie close together, no two alike. from: the middle of this one; inside: of its border, which is round where three of them meet.
struct Stone { vec2 from; float inside, own; };

// p: as if each were about one wide and one high.
Stone stoneAt(vec2 p) {
    vec2 cell = floor(p), from = vec2(0.0), found = vec2(0.0);
    vec3 away = vec3(9.0); // to the three nearest
    for (float y = -1.0; y <= 1.0; y++)
        for (float x = -1.0; x <= 1.0; x++) {
            vec2 other = cell + vec2(x, y);
            vec2 to = p - other - 0.5 - vec2(0.5 * mod(other.y, 2.0) - 0.25, 0.0) - 0.6 * (vec2(hash(other + seed), hash(other + 7.0)) - 0.5);
            float far = length(to);
            if (far < away.x) {
                away = vec3(far, away.xy);
                from = to;
                found = other;
            } else away.yz = far < away.y ? vec2(far, away.y) : vec2(away.y, min(far, away.z));
        }
    vec2 gaps = away.yz - away.x;
    return Stone(from, gaps.x * gaps.y / (gaps.x + gaps.y + 0.001), hash(found + 3.0));
}

// A cliff seen from the side: it has broken off in large pieces, each with a pale top and a dark side.
float rock() {
    vec2 p = place + vec2(1.4 * noise(place * vec2(0.3, 0.4) + seed), 0.9 * noise(place * vec2(0.35, 0.5))) + 0.12 * noise(place * 2.3);
    Stone rubble = stoneAt(p / vec2(5.6, 3.7));
    vec2 q = rotated(rubble.from, 0.9 * (rubble.own - 0.5)) + 0.02 * (noise(place * vec2(1.5, 4.0)) - 0.5);
    float top = sharp(4.0 * (q.y - 0.12 - 0.3 * fract(rubble.own * 7.0) + 0.35 * q.x));
    float side = sharp(5.0 * (q.x - 0.02 - 0.25 * fract(rubble.own * 11.0) + 0.3 * q.y));
    float press = noise(place * vec2(0.4, 0.7) + seed), cuts = strokes(place, vec2(0.6, 0.05), 1.3, 0.4 * side * (1.0 - top) * pressed);
    float drawn = mix(wash(0.2), wash(rubble.own > 0.8 ? 0.9 : 0.5), side * (1.0 - top));
    return piece(drawn, 3.0 * rubble.inside) + 0.7 * cuts + 1.8 * joint(4.0 * rubble.inside, 0.25 + 0.75 * press);
}

// A root of an old tree runs through the ground like one stroke of a broad brush, and forks. p: along the ground, and down.
float withOldRoot(float ink, vec2 p) {
    const float every = 41.0;
    float number = floor(p.x / every), own = hash(vec2(number, seed + 21.0)), other = fract(own * 13.0), reach = 23.0 + 10.0 * other;
    float along = fract(p.x / every) * every - (every - reach) * fract(own * 7.0), part = (own < 0.5 ? along : reach - along) / reach;
    if (part < 0.0 || part > 1.0) return ink;
    float press = noise(vec2(along * 0.45, own * 50.0)), gnarled = 0.8 + 0.4 * press;
    float off = p.y + 1.6 - 4.1 * (1.0 - exp(-5.0 * part)) - 0.5 * sin(part * 8.0 + own * 20.0) * part;
    float thick = (0.1 + 0.95 * pow(1.0 - part, 1.2)) * gnarled * smoothstep(1.0, 0.8, part);
    float forked = off - 2.2 * smoothstep(0.2, 0.9, part), thin = 0.6 * gnarled * smoothstep(0.85, 0.2, part);
    if (thin - abs(forked) > thick - abs(off)) off = forked, thick = thin;
    float across = off / max(thick, 0.01) + 0.25 * (noise(vec2(along * 0.9, off * 5.0)) - 0.5), inside = thick - abs(off);
    float drawn = mix(wash(0.5), 1.5 * wash(0.9), sharp((across + 0.45) * thick)) + 1.4 * joint(inside, 0.4 + 0.5 * press);
    return mix(ink, drawn, sharp(inside));
}

// Trodden earth that was cut through: dark soil that things have grown in, pale clay below it that broke off in clods, and the next layer.
float earth(float depth) {
    float x = uv.x, ragged = 0.5 * noise(vec2(x * 0.8, seed)) + 0.1 * noise(vec2(x * 2.1, seed + 2.0)), press = noise(vec2(x * 0.3, seed));
    float soil = 0.25 + 1.5 * noise(vec2(x * 0.13, seed + 3.0)) + ragged - depth;
    float dark = wash(0.9) + 0.8 * joint(abs(soil), 0.3 + 0.4 * press);
    if (soil > pixel) return dark;
    float next = 2.9 + 1.9 * noise(vec2(x * 0.07 + 5.0, seed)) + 0.12 * noise(vec2(x * 0.9, 4.0)) - depth;
    Stone clod = stoneAt(vec2(x + 1.5 * noise(vec2(x * 0.3, depth * 0.5)), depth) / vec2(8.0, 2.6));
    float shaded = clod.from.x + 0.5 * clod.from.y - 0.15 - 0.3 * clod.own
        + 0.2 * (noise(vec2(x * 0.7, depth * 1.6)) - 0.5) + 0.07 * noise(vec2(x * 2.3, depth * 5.0));
    float fine = strokes(vec2(x * 0.25, depth), vec2(0.4, 0.04), 0.0, 0.25);
    float clay = mix(washes(0.2, 0.6, 5.0 * shaded), wash(0.6), sharp(-next)) + 0.35 * fine + 0.9 * joint(abs(next), 0.2 + 0.6 * press);
    return mix(clay, dark, sharp(soil));
}
