#include "ground"

// Earth that people live on. In some places it holds the stones of an old stream.
float withStones(float ink) {
    const vec2 size = vec2(2.2, 1.05);
    const float apart = 23.0;
    vec2 p = vec2(uv.x + 0.3 * noise(vec2(uv.x, depth)), depth);
    Stone stone = stoneAt(p / size);
    vec2 middle = p - stone.from * size;
    float number = floor(middle.x / apart), own = hash(vec2(number, seed)), other = hash(vec2(number, seed + 7.0));
    vec2 away = middle - vec2((number + 0.3 + 0.4 * own) * apart, 2.5 + 0.8 * other);
    if (length(away / vec2(2.0 + 4.0 * other, 0.85)) > 1.0) return ink; // a stone is there whole or not at all
    float border = stone.inside - 0.04 - 0.08 * stone.own, shaded = step(0.05 + 0.1 * noise(p * vec2(1.0, 5.0)), dot(stone.from, vec2(0.6, 0.8)));
    return mix(ink, wash(0.3 + 0.25 * stone.own + 0.35 * shaded) + joint(border * 1.3, 0.5), smoothstep(0.0, 0.02, border));
}

void main() {
    begin(torn);
    float ink = withStones(earth(depth));
    float bare = smoothstep(3.6, 3.5, ends + 1.4 * (cloud(place * 0.5) - 0.5)) * step(0.1, depth); // where it breaks off
    finish(bare > 0.0 ? mix(ink, rock(depth), bare) : ink);
}
