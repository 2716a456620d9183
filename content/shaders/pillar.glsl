#include "air"
#include "crag"

// Rock that was left standing when a hall was dug out: block upon block. It is broadest where it carries the roof.
// uv: place from the middle of its foot, in units; tint: half width, length, its own seed, ink.
uniform float mist;

const vec3 light = vec3(0.67, 0.33, 0.67);

// Where the middle of a block is, and half its size.
struct Block { vec2 at, size; };

Block blockAt(float number) {
    float chance = hash(vec2(number, tint.z)), up = number * 3.6 * tint.x, carries = smoothstep(0.45, 1.0, up / tint.y);
    return Block(vec2(tint.x * 0.4 * (fract(chance * 13.0) - 0.5), up + 1.1 * tint.x * fract(chance * 7.0)),
        tint.x * vec2(0.9 + 0.4 * chance + 1.3 * carries * carries, 2.9));
}

void main() {
    pixel = fwidth(uv.y);
    float first = floor(uv.y / (3.6 * tint.x)) + 2.0, last = first - 4.0, open = 1.0;
    vec2 p = uv + 0.7 * broken(uv, tint.z);
    vec3 tone = vec3(0.0);
    for (float k = first; k >= last && open > 0.01; k--) { // those above lie on those below
        Block block;
        do block = blockAt(k); // see strokes()
        while ((abs(p.x - block.at.x) > 1.2 * block.size.x || abs(p.y - block.at.y) > 1.2 * block.size.y) && --k >= last);
        if (k < last) break;
        Face face = faceOf(p - block.at, block.size, tint.z + 1.7 * k, false);
        float body = open * clamp(face.within / pixel, 0.0, 1.0), bare = 0.4 * smoothstep(0.4, 0.85, dot(face.looks, light));
        tone += body * solidFar(bare, tint.w * drawn(face, light, fall(face), uv - block.at));
        open -= body;
    }
    if (open >= 1.0) discard;
    float clear = smoothstep(0.0, mist + 0.001, uv.y / tint.y + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    colour = vec4(tone, 1.0 - open) * clear;
}
