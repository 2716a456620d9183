#include "upright"

// A wall of blocks on piers, with an arch from each to the next. Round each lie wedges, and on its right side one sees how thick the wall is.
// uv: from the middle of a pier, and up; tint: half the breadth of a pier, the crown of the arches, half the way to the next pier, ink.

// How far outside of an arch this is. at: from the middle of its round.
float outOf(vec2 at, float wide) { return (at.y < 0.0 ? abs(at.x) : length(at)) - wide; }

// A joint between two stones, where the brush touched the wall. apart: so far is it away.
float joint(float apart, vec2 p) {
    return 0.9 * sharp(0.13 * noise(p * 0.5 + 3.0) - 0.01 - abs(apart)) * smoothstep(0.35, 0.5, noise(p * 0.3 + 7.0));
}

// One of the stones round an arch. far: along it, counted in stones, each of such a size.
float wedge(float far, float size, float outside, float own) {
    vec2 p = vec2(far * size, outside);
    float brushed = 0.05 + 0.2 * own + 0.22 * pull(rotated(p, 0.5) * vec2(2, 0.4) + 9.0 * own, 0.2 + 0.5 * own);
    return max(brushed, joint((far - round(far)) * size, vec2(outside + floor(far), own)));
}

// Courses of blocks, each with a tone of its own, below the shadow of the roof.
float wall(vec2 p, float roof) {
    const vec2 size = vec2(5, 2.6);
    float row = floor(p.y / size.y), along = p.x / size.x + 0.5 * row + 0.3 * hash(vec2(row, seed)), block = floor(along);
    float tone = 0.27 + 0.12 * hash(vec2(block, row)) + 0.12 * pull(rotated(p, 0.25) * vec2(2, 0.3) + 5.0 * block, 0.45);
    vec2 apart = size * abs(vec2(along - round(along), p.y / size.y - round(p.y / size.y)));
    float shadow = 0.8 * pull(p, 0.6 * (p.y - roof - 1.5 * noise(vec2(p.x * 0.08, seed))));
    return max(max(tone, shadow), joint(min(apart.x, apart.y), p * 0.5));
}

void main() {
    pixel = fwidth(place.y);
    float span = tint.z, wide = span - tint.x, number = floor(0.5 * uv.x / span);
    float crown = tint.y - 2.0 * hash(vec2(number, seed + 3.0)); // no two are alike
    vec2 at = vec2(uv.x - span * (2.0 * number + 1.0), uv.y - crown + wide) + 0.12 * (noise(uv * 0.5 + seed) - 0.5);
    float outside = outOf(at, wide), inside = max(outside, outOf(at + vec2(1.2, 0.6), wide));
    if (inside <= 0.0) discard;

    float size = wide * 1.5708 / 5.5, along = at.y < 0.0 ? at.y : atan(at.y, abs(at.x)) * wide, far = along / size; // the highest lies in the middle
    float own = hash(vec2(floor(far) + 0.5 * sign(at.x), number + seed)), ring = 1.0 + 0.3 * own;
    float thickness = 0.55 + 0.6 * pull(vec2(along, 2.0 * outside + number), 0.9 + 0.5 * outside);
    float density = mix(mix(thickness, wedge(far, size, outside, own), sharp(outside)), wall(uv, tint.y + 0.6), sharp(outside - ring));
    stand(0.5 + uv.y / 60.0, inside, tint.w * max(density, joint(outside - ring, uv)));
}
