#include "fallen"

// The death of a character: the hit cuts him in two, and a brush sweeps both halves along in its direction, until he himself is one great stroke. It
// is wet and black at its beginning, torn and dry at its end. `severed` draws his mask into it.
// Positions called p are offsets from his middle: x along the hit, y across it, in units of size.
uniform vec4 made = vec4(0.1, 0.1, 0.12, 1); // colour of the stroke

const vec3 jade = vec3(0.1, 0.47, 0.42);

float pulled, dried; // from 0 to 1: how far the stroke has been drawn, and how far it has dried
vec2 middle, reach; // middle of his body, and half its extent
vec2 start; // beginning of the stroke, where it has most ink
float halfWidth; // half the width of the stroke there
float up; // 1 if positive y is above the hit's direction, -1 if it is below
float hairs; // noise of the finest bristles at this pixel, from 0 to 1
float water; // how grey the wet paper beside the ink is, from 0 to 1

// Converts p to a world position.
vec2 toWorld(vec2 p) { return way.xy + size * (p.x * way.zw + p.y * vec2(-way.w, way.z)); }

// Returns the ink on wet paper, from 0 to 1: a sharp core, and grey that spreads from it. wet: result of brush().
float bled(vec2 wet) { return max(smoothstep(-0.02, 0.07, wet.x), water * smoothstep(-0.25, 0.1, wet.y)); }

// Like `sharp`, for values that end abruptly and so have no useful derivative. inside: distance from the edge in units of size.
float sharpIn(float inside) { return clamp(inside * size / fwidth(place.x) + 0.5, 0.0, 1.0); }

// Returns the opacity of his body at p.
float bodyAt(vec2 p) { return hisAt(toWorld(p), 0.0).a; }

// Returns the light of the cut that went through him, from 0 to 1. It is pointed at both ends and soon disappears.
float cutLight(vec2 p) {
    if (age > 0.32 || abs(p.y) > 0.4) return 0.0;
    float to = (p.x + 3.4) / 8.4, wide = 0.36 * to * max(1.0 - to, 0.0) * smoothstep(0.32, 0.1, age);
    return sharp(wide - abs(p.y) - 0.04 * hairs) * step(0.02, wide);
}

// Returns the ink of his two halves, from 0 to 1. They slide apart, and the brush takes them along bristle by bristle.
float halves(vec2 p) {
    float open = 0.2 * smoothstep(0.0, 0.08, age) * smoothstep(0.4, 0.2, age), side = p.y < 0.0 ? -1.0 : 1.0, back = middle.x - reach.x;
    float gap = abs(p.y) - open;
    vec2 drawn = mix(0.02, 0.18, pulled) * vec2(1, 0.3);
    p -= side * open * vec2(2, 1);
    float behind = p.x - back, tuft = noise(vec2(0.3 * p.x, 3.6 * p.y) + own), torn = 0.75 * tuft + 0.25 * hairs;
    float gone = 3.0 * max(pulled * mix(0.6, 1.0, smoothstep(0.5, 2.0, behind)) - torn, 0.0) + smoothstep(0.45, 0.6, age);
    if (gone > 0.9) return 0.0;
    vec2 from = vec2(back + behind / (1.0 + pulled * (1.2 + 0.3 * tuft)), p.y * (1.0 + 0.2 * pulled));
    float left = 0.5 * bodyAt(from + drawn) + 0.5 * bodyAt(from - drawn) - gone;
    return smoothstep(0.3, 0.6, left) * sharpIn(gap);
}

// Returns how far inside the ink of the stroke p is, and how far inside its water. Negative outside. Each bristle runs dry at another point, and
// along the cut the paper stays bare for a while.
vec2 brush(vec2 p) {
    float full = mix(2.0 * reach.x, 9.0 + 3.0 * hash(vec2(own, 1.0)), pulled);
    float behind = p.x - start.x + 1.4 * halfWidth + 0.7 * noise(4.0 * p.y, own) + 1.5 * noise(11.0 * p.y, own) - 1.3, to = behind / full;
    if (behind < -0.5 || to > 1.1) return vec2(-1);
    float nose = clamp(1.0 - behind / (3.0 * halfWidth), 0.0, 1.0), unsure = noise(0.8 * p.x, own);
    float wide = halfWidth * (1.0 - nose * nose) * (1.15 - 0.5 * smoothstep(0.0, 0.35, to) + 0.7 * smoothstep(0.3, 1.0, to)) * (0.75 + 0.5 * unsure);
    if (abs(p.y) > 1.3 * wide + 0.2) return vec2(-1);
    float across = up * p.y / max(wide, 0.4 * halfWidth), strand = halfWidth * across + own; // bristles keep their width where the stroke is narrow
    float thread = noise(vec2(0.25 * p.x, 11.0 * strand)), hair = 0.66 * noise(3.4 * strand + 0.1 * p.x, 3.0) + 0.2 * thread + 0.14 * hairs;
    hair += 0.6 * (0.7 * thread + 0.3 * hairs - 0.5) * smoothstep(0.1, 0.7, to); // the stroke splits towards its end
    float load = 1.02 - 0.78 * pow(max(to, 0.0), 0.75) - 0.5 * smoothstep(1.2, 0.0, behind) - 1.5 * dried;
    load += 0.3 * (1.0 - across * across) * smoothstep(1.0, 0.3, to); // the middle of the stroke dries last
    load -= 0.4 * smoothstep(0.3, 1.0, across) * smoothstep(0.0, 0.2, to); // one side of it dries first
    float cut = 0.3 * smoothstep(0.0, 0.15, to) * smoothstep(0.5, 0.1, to) * smoothstep(0.2, 0.7, hair);
    float edge = min(wide * (0.45 + 1.1 * hair) - abs(p.y), behind), besideCut = abs(across - 0.65 + 0.9 * to + 0.3 * unsure) - cut;
    // Some bristles hold no ink, and leave long streaks of paper.
    float held = min(min(edge, besideCut), 0.7 * (0.86 + 0.3 * nose - thread));
    vec2 wet = vec2(min(held, 2.0 * (load - hair)), min(held, 2.0 * (load + 0.8 * dried - hair) + 0.2));
    return mix(vec2(-1), wet, smoothstep(0.15, 0.6, pulled));
}

// Returns the ink of the stroke, from 0 to 1. Bristles are as thin as pixels, so where one ends, two more samples beside it are averaged. wet:
// brush(p).
float brushed(vec2 p, vec2 wet) {
    float found = bled(wet), beside = 0.35 * fwidth(place.x) / size;
    bvec2 ends = lessThan(abs(wet + vec2(-0.03, 0.15)), fwidth(wet) + 0.05);
    return any(ends) ? (found + bled(brush(p + vec2(0, beside))) + bled(brush(p - vec2(0, beside)))) / 3.0 : found;
}

// Returns how far inside a drop p is, in units of size. A few drops with torn tails fly off on both sides; hardly any is large.
float spatter(vec2 p) {
    const vec2 grid = vec2(1.1, 0.6);
    vec2 cell = floor(p / grid);
    if (p.x < -0.5 || p.x > 10.0 * pulled || hash(cell + own) < 0.6 + 0.2 * abs(p.y) / (0.8 + 0.1 * p.x)) return -1.0;
    float heavy = (0.025 + 0.16 * pow(hash(cell + 7.0 + own), 8.0)) * (1.1 - 0.08 * p.x);
    vec2 from = p - (cell + 0.5) * grid + (0.5 * grid - 1.5 * heavy) * (vec2(hash(cell + 3.0), hash(cell + 5.0)) - 0.5);
    float tail = max(-from.x / heavy, 0.0);
    return heavy * (0.8 - 0.26 * tail - 0.8 * (hairs - 0.4)) - length(vec2(0.7 * max(from.x, 0.0), from.y));
}

// Returns all ink at p, from 0 to 1. Parts that can't reach this pixel aren't computed.
float stroke(vec2 p) {
    float far = abs(p.y);
    water = 0.3 * smoothstep(3.0, 0.5, p.x) * smoothstep(0.9, 0.6, age); // the tail consists of dry bristles, with paper between them
    vec2 wet = far < 1.9 * halfWidth ? brush(p) : vec2(-1);
    float his = wet.x < 0.1 && age < 0.6 && far < reach.y + 1.0 ? halves(p) : 0.0;
    float loose = far < 3.5 ? spatter(p) : -1.0;
    return max(max(brushed(p, wet), his) * smoothstep(1.0, 0.9, age), sharpIn(loose - 0.3 * smoothstep(0.6, 0.9, age)));
}

void main() {
    vec2 most = 0.42 * shown.zw / size, p = alongBlow(place - way.xy); // his captured image has a margin
    pulled = 1.0 - pow(1.0 - smoothstep(0.08, 0.4, age), 2.0);
    // The stroke doesn't enter the floor, but slides along it.
    float pressed = 1.8 * smoothstep(0.3, 0.45, age) * smoothstep(0.5, 4.0, p.x) * exp(ground - place.y);
    p = alongBlow(place - vec2(0, pressed) - way.xy);
    middle = alongBlow(shown.xy + 0.5 * shown.zw - way.xy);
    reach = vec2(dot(abs(way.zw), most), dot(abs(way.wz), most));
    start = vec2(middle.x - 0.35 * reach.x, 0);
    halfWidth = clamp(0.45 * reach.y, 0.55, 1.0);
    up = way.z < 0.0 ? -1.0 : 1.0;
    dried = smoothstep(0.55, 1.1, age);
    float swing = hash(vec2(own, 4.0)) - 0.5; // each stroke is bent differently, but always rises
    vec2 level = p;
    p.y += pulled * (0.02 * abs(way.w) * sign(swing) - up * (0.03 + 0.04 * swing)) * p.x * p.x / (1.0 + 0.06 * abs(p.x));
    hairs = noise(vec2(0.6 * p.x, 20.0 * p.y));
    colour = mix(made * stroke(p), vec4(jade, 1), cutLight(level));
    colour *= aboveGround() * seen();
}
