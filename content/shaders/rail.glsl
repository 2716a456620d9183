// A balustrade of stone behind the ground, paler than everything in front of it: posts with a bud on each, a handrail, and a slab below it that half
// disappears in mist.
// uv: x position, and depth below its upper edge; tint: distances from its left and right end; in world units.
uniform float thickness; // height of the balustrade

void main() {
    const float apart = 3.3, halfPost = 0.17; // distance between two posts. The length of a balustrade is a multiple of it
    float toLeft = tint.x - halfPost, number = floor(toLeft / apart + 0.5), off = toLeft - number * apart;
    if (tint.y < apart / 2.0) off = halfPost - tint.y;
    float y = uv.y, shake = 0.04 * (noise(place * 2.3) - 0.5);
    float bud = 0.19 - length(vec2(off, (y - 0.2) * 0.8)), post = min(halfPost - abs(off), y - 0.36);
    float cap = min(0.24 - abs(off), 0.07 - abs(y - 0.42));
    float handrail = 0.09 - abs(y - 0.62), slab = min(y - 0.86, thickness - y), between = min(tint.x, tint.y) - halfPost;
    float front = max(bud, max(post, cap)) + shake, back = min(max(handrail, slab), between) + shake;
    float border = max(front, back), body = smoothstep(0.0, 0.04, border) * smoothstep(thickness, 0.55 * thickness, y);
    if (body <= 0.0) discard;
    float hairs = noise(vec2(place.x * 0.9, place.y * 13.0)), shade = front > 0.0 ? 0.35 + 0.9 * smoothstep(-0.1, 0.15, off) : 0.45 + 0.4 * hairs;
    float frame = front > 0.0 ? 0.0 : smoothstep(0.05, 0.02, abs(slab - 0.12)) * step(0.3, abs(off));
    paint(paper, shade + 0.7 * frame + 1.3 * smoothstep(0.07, 0.02, border) * (0.4 + hairs), body);
}
