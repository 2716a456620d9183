#include "sky"
#include "crag"

// The roof of a cave: three rows of blocks. Where others have their sun it has burst.

// Where the middle of a block hangs, half its size, its own number and its row: 0 is the farthest.
struct Block { vec2 at, size; float own, row; };

Block blockAt(float x, float i) {
    float row = 2.0 - floor(i / 3.0), every = 11.0 + 4.0 * row, number = floor(x / every) + mod(i, 3.0) - 1.0, own = seed + 3.1 * number + 17.0 * row;
    float from = (number + 0.5 + 0.4 * (hash(vec2(own, 1.0)) - 0.5)) * every, off = (from - disc.x) / (0.65 * disc.z + 1.0);
    vec2 size = vec2(every * (0.5 + 0.25 * hash(vec2(own, 2.0))), 9.0);
    return Block(vec2(from, size.y + 9.6 + 3.0 * row + 8.0 * hash(vec2(own, 3.0)) + 16.0 * disc.w * exp(-0.3 * off * off)), size, own, row);
}

void main() {
    pixel = fwidth(place.y);
    float open = 1.0; // from the nearest block to the farthest, until nothing shines through
    vec2 p = place + broken(place, seed);
    vec3 tone = vec3(0.0);
    for (float i = 0.0; i < 9.0 && open > 0.01; i++) {
        Block block;
        do block = blockAt(p.x, i); // see strokes()
        while ((abs(p.x - block.at.x) > 1.3 * block.size.x || p.y < block.at.y - 1.2 * block.size.y) && ++i < 9.0);
        if (i >= 9.0) break;
        vec3 light = normalize(vec3(disc.x - block.at.x, 5.0, 9.0));
        Face face = faceOf(p - block.at, block.size, block.own, true);
        float glow = 0.8 * disc.w * exp(-0.25 * abs(block.at.x - disc.x) / disc.z) * smoothstep(0.3, 0.9, dot(face.looks, light));
        vec3 ground = mix(mix(paper, above, 0.5 - 0.1 * block.row), discTone, glow);
        float density = 0.12 + (0.35 + 0.35 * block.row) * drawn(face, light, fall(face), place - block.at);
        float body = open * clamp(face.within / pixel, 0.0, 1.0);
        tone += body * mix(ground, ink, 1.0 - exp(-density));
        open -= body;
    }
    colour = vec4(tone, 1.0 - open);
}
