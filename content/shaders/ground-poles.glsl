#include "ground"

// The edge of a path through bamboo, held by what grows there. A pole is a row of strokes: the brush rests at both ends of each, and air parts them.
// p: along it and across. Less than nothing: it isn't here.
float pole(vec2 p, float thick) {
    float every = 6.0 * thick + 1.6, part = fract(p.x / every), toJoint = min(part, 1.0 - part) * every, own = floor(p.x / every);
    float wide = thick * (0.88 + 0.2 * smoothstep(0.35, 0.05, toJoint)), across = abs(p.y / wide + 0.15);
    if (across > 1.3) return -1.0;
    return hairs(vec2(p.x, p.y + 7.0 * own), 0.75 + 0.55 * across * across - 0.35 * part) * sharp(min(toJoint - 0.07, wide - abs(p.y)));
}

void main() {
    begin(torn);
    Mark stake = markAt(uv.x, 16.0), lying = markAt(uv.x, 37.0);
    float reach = 25.0 + 5.0 * lying.third, lies = -1.0, stands = -1.0;
    if (depth < 4.0 + 5.0 * stake.other) stands = pole(vec2(depth + stake.number, stake.x - 2.0 + 0.3 * (stake.own - 0.5) * depth), 0.42);
    float aslant = lying.x - 0.8 * (depth - 2.9); // as bamboo is cut
    if (aslant > 0.0 && aslant < reach) lies = pole(vec2(lying.x, depth - 2.9 - 0.06 * (lying.own - 0.5) * lying.x), 0.5 - 0.2 * lying.x / reach);
    if (max(stands, lies) >= 0.0) hides = 0.9;
    finish(max(stands < 0.0 ? 0.6 * lies : 0.85 * stands, 0.0));
}
