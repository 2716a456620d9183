#include "upright"

// A distant wall of stone blocks on piers, with arches between them. Wedge-shaped stones surround each arch, and at its right the inner side of the
// wall is visible.
// uv: x position from the middle of a pier, and height; tint: half the width of a pier, height of the arches, half the distance between two piers,
// all in world units, and the strength of the ink.

// Returns the distance from the opening of an arch, negative within it. at: offset from the centre of its curve; wide: half its width.
float outOf(vec2 at, float wide) { return (at.y < 0.0 ? abs(at.x) : length(at)) - wide; }

// Returns the ink of a dry stroke on a stone. It begins at the left edge. at: from 0 at that edge to 1 at the right one.
float brushed(vec2 p, float at, float own) { return pull(vec2(2.0 * p.x, 0.5 * p.y + 9.0 * own), 0.25 + 0.7 * own - 1.1 * at); }

// Returns the ink on a stone of the ring round an arch, and of the joints beside it. A few stones are cracked, and where one is missing it is dark.
// far: position along the arch, in stones; size: length of a stone; up: from 0 at its inner end to 1 at its outer one; own: a random number from 0 to
// 1 for each stone.
float wedge(float far, float size, float up, float own) {
    if (own > 0.94) return 0.75 + 0.3 * pull(vec2(far * size, up), 1.2 - up);
    float along = fract(far), wet = fract(own * 7.0);
    float shade = 0.1 + 0.14 * own + (0.12 + 0.3 * wet) * pull(vec2(5.0 * far * size, up + 9.0 * own), 0.25 + 0.4 * wet - 0.2 * along);
    float lean = 0.12 * (hash(vec2(round(far), seed)) - 0.5) * (up - 0.5), joint = abs(far + lean - round(far)) * size;
    float crack = fract(own * 13.0) > 0.85 ? abs(along - 0.4 - 0.3 * jagged(4.0 * up, own)) * size : size;
    return max(shade, 0.8 * max(pressedLine(joint, 0.07 + 0.06 * noise(vec2(2.0 * up, far))), pressedLine(crack, 0.1 - 0.07 * up)));
}

// Returns the ink on the wall above the arches: rows of blocks. roof: height from which on the wall is in the shadow of the roof.
float wall(vec2 p, float roof) {
    const vec2 size = vec2(5, 2.6);
    float row = floor(p.y / size.y), along = p.x / size.x + 0.5 * row + 0.3 * hash(vec2(row, seed)), block = floor(along);
    float own = hash(vec2(block, row)), tone = 0.5 + 0.06 * own + 0.14 * brushed(p, along - block, own);
    vec2 apart = size * abs(vec2(along - round(along), p.y / size.y - round(p.y / size.y)));
    float shadow = 0.8 * pull(p, 0.6 * (p.y - roof - 1.5 * noise(vec2(p.x * 0.08, seed))));
    return max(max(tone, shadow), pressedLine(min(apart.x, apart.y), 0.16 * noise(p * 0.25 + 3.0) - 0.01));
}

void main() {
    pixel = fwidth(place.y);
    float span = tint.z, wide = span - tint.x, number = floor(0.5 * uv.x / span);
    float crown = tint.y - 2.0 * hash(vec2(number, seed + 3.0)); // arches have different heights
    vec2 at = vec2(uv.x - span * (2.0 * number + 1.0), uv.y - crown + wide) + 0.12 * (noise(uv * 0.5 + seed) - 0.5);
    float outside = outOf(at, wide), inside = max(outside, outOf(at + vec2(1.2, 0.6), wide));
    if (inside <= -0.5 * pixel) discard;

    float size = wide * 1.5708 / 5.5, along = at.y < 0.0 ? at.y : atan(at.y, abs(at.x)) * wide; // the highest stone is in the middle
    float side = number + seed + 0.5 * sign(at.x), far = along / size + 0.3 * sin(2.4 * along / size + 5.0 * side); // stones have different lengths
    float own = hash(vec2(floor(far), side)), ring = 1.0 + 0.35 * own;
    float stones = max(wedge(far, size, outside / ring, own), 0.9 * pressedLine(abs(outside - ring), 0.1 * noise(uv * 0.4)));
    float thickness = 0.75 + 0.3 * pull(vec2(along, 0.6 * outside + number), 1.0 + 0.5 * outside);
    float density = mix(mix(thickness, stones, sharp(outside)), wall(uv, tint.y + 0.6), sharp(outside - ring));
    density = max(density, 1.5 * pressedLine(inside, 0.1 + 0.12 * noise(vec2(along * 0.2, number)))); // a line round the opening
    stand(0.5 + uv.y / 60.0, inside, tint.w * density);
}
