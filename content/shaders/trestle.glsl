#include "marks"

// A post below a wooden walkway: a hewn trunk, a strut towards the middle of the walkway, a rope round both, and the end of a crossbeam. The foot
// fades into mist.
// uv: offset from the underside of the boards in world units, downwards; tint: length, a random number from 0 to 1, and 1 or -1 for the side of the
// strut.

// Returns how far inside of a trunk this is. p: position along it, and offset from its middle; thick: half its thickness.
float hewn(vec2 p, float thick, float own) {
    float crooked = 0.35 * (noise(vec2(0.3 * p.x, own)) - 0.5), notches = 0.13 * jagged(1.3 * p.x, own + step(0.0, p.y));
    return thick - notches - abs(p.y - crooked);
}

// Returns the ink on wood, which is wet on the dark side and dry on the lit one. light: from below 0 on the dark side to above 0 on the lit one.
float grained(vec2 p, float light) { return 0.3 + 0.65 * hairs(vec2(p.x, 1.3 * p.y), 0.65 - light); }

void main() {
    pixel = fwidth(place.y);
    float own = tint.y, down = uv.y, x = uv.x * tint.z, knot = 1.9 + 0.5 * own;
    vec2 trunk = vec2(down, uv.x - 0.14 * (own - 0.5) * down), strut = rotated(vec2(x, down - knot - 0.5), -0.9);
    float body = hewn(trunk, 0.4 + 0.02 * down, own), brace = min(hewn(strut, 0.22, own + 3.0), strut.x + 0.3);
    float log = 0.36 - length(vec2(uv.x, down - 0.22)) - 0.05 * noise(3.0 * uv);
    float wound = 5.5 * (down - knot + 0.3 * trunk.y), turn = abs(fract(wound) - 0.5), number = floor(wound); // the rope goes round four times
    float rope = number < 0.0 || number > 3.0 ? -1.0 : 0.5 + 0.06 * hash(vec2(number, own)) - 0.5 * turn * turn - abs(trunk.y);
    float ink = body > 0.0 ? grained(trunk, 1.5 * trunk.y) : grained(strut, 0.1);
    if (rope > 0.0) ink = 0.1 + 0.3 * smoothstep(0.3, -0.4, trunk.y) + 0.9 * smoothstep(0.32, 0.46, turn);
    if (log > 0.0) ink = 0.15 + 0.4 * sharp(0.03 - abs(log - 0.2)) + 1.1 * sharp(0.07 - log);
    lay(paper, ink, sharp(max(max(body, brace), max(log, rope))) * smoothstep(tint.x, 0.55 * tint.x, down + 2.0 * noise(vec2(uv.x, 0.4 * down))));
}
