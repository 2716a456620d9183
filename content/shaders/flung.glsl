#include "fallen"

// Whoever falls. He is cut in two, and a loaded brush takes both halves along with the blow: wet and black where it went in, torn and dry where it
// runs out, so that he himself becomes its stroke. `severed` draws his mask into it.
uniform vec4 made = vec4(0.1, 0.1, 0.12, 1); // what he is made of

const vec3 jade = vec3(0.1, 0.47, 0.42);

float pulled, dried; // how far the brush has come, and how far its ink has left the paper, from 0 to 1
vec2 middle, reach;  // of his body, along the blow and across it, in his sizes: its middle, and half of it
vec2 heart;          // where the brush was set down, and most ink is
float belly;         // half as broad is its stroke there
float up;            // which side of the blow is the upper one
float hairs;         // the finest of the brush, here
float water;         // how grey the paper gets here beside the ink

vec2 fromBlow(vec2 p) { return way.xy + size * (p.x * way.zw + p.y * vec2(-way.w, way.z)); }

// What lies on wet paper: a hard core, and grey that bleeds out of it where there is water enough.
float bled(vec2 wet) { return max(smoothstep(-0.02, 0.07, wet.x), water * smoothstep(-0.25, 0.1, wet.y)); }

// `sharp` of what ends at once: its own slope says nothing there.
float sharpIn(float inside) { return clamp(inside * size / fwidth(place.x) + 0.5, 0.0, 1.0); }

float isHis(vec2 p) { return hisAt(fromBlow(p), 0.0).a; }

// Her blade went through here: drawn out to a point on both sides.
float blade(vec2 p) {
    if (age > 0.32 || abs(p.y) > 0.4) return 0.0;
    float to = (p.x + 3.4) / 8.4, wide = 0.36 * to * max(1.0 - to, 0.0) * smoothstep(0.32, 0.1, age);
    return sharp(wide - abs(p.y) - 0.04 * hairs) * step(0.02, wide);
}

// How much ink of his halves is here, which slip off each other. Hair by hair the brush takes them along; of his claws and hems most is left.
float halves(vec2 p) {
    float open = 0.2 * smoothstep(0.0, 0.08, age) * smoothstep(0.4, 0.2, age), side = p.y < 0.0 ? -1.0 : 1.0, back = middle.x - reach.x;
    float gap = abs(p.y) - open;
    vec2 drawn = mix(0.02, 0.18, pulled) * vec2(1, 0.3);
    p -= side * open * vec2(2, 1);
    float behind = p.x - back, tuft = noise(vec2(0.3 * p.x, 3.6 * p.y) + own), torn = 0.75 * tuft + 0.25 * hairs;
    float gone = 3.0 * max(pulled * mix(0.6, 1.0, smoothstep(0.5, 2.0, behind)) - torn, 0.0) + smoothstep(0.45, 0.6, age);
    if (gone > 0.9) return 0.0;
    vec2 from = vec2(back + behind / (1.0 + pulled * (1.2 + 0.3 * tuft)), p.y * (1.0 + 0.2 * pulled));
    float left = 0.5 * isHis(from + drawn) + 0.5 * isHis(from - drawn) - gone;
    return smoothstep(0.3, 0.6, left) * sharpIn(gap);
}

// A loaded brush, set down hard and pulled out. Each hair runs dry somewhere else, and where the cut was the paper stays bare for a while.
// Answers how far inside its ink this is, and how far inside its water.
vec2 brush(vec2 p) {
    float full = mix(2.0 * reach.x, 9.0 + 3.0 * hash(vec2(own, 1.0)), pulled);
    float behind = p.x - heart.x + 1.4 * belly + 0.7 * noise(4.0 * p.y, own) + 1.5 * noise(11.0 * p.y, own) - 1.3, to = behind / full;
    if (behind < -0.5 || to > 1.1) return vec2(-1);
    float nose = clamp(1.0 - behind / (3.0 * belly), 0.0, 1.0), unsure = noise(0.8 * p.x, own);
    float wide = belly * (1.0 - nose * nose) * (1.15 - 0.5 * smoothstep(0.0, 0.35, to) + 0.7 * smoothstep(0.3, 1.0, to)) * (0.75 + 0.5 * unsure);
    if (abs(p.y) > 1.3 * wide + 0.2) return vec2(-1);
    float across = up * p.y / max(wide, 0.4 * belly), strand = belly * across + own; // hairs don't get thinner with it
    float thread = noise(vec2(0.25 * p.x, 11.0 * strand)), hair = 0.66 * noise(3.4 * strand + 0.1 * p.x, 3.0) + 0.2 * thread + 0.14 * hairs;
    hair += 0.6 * (0.7 * thread + 0.3 * hairs - 0.5) * smoothstep(0.1, 0.7, to); // it splits towards its end
    float load = 1.02 - 0.78 * pow(max(to, 0.0), 0.75) - 0.5 * smoothstep(1.2, 0.0, behind) - 1.5 * dried;
    load += 0.3 * (1.0 - across * across) * smoothstep(1.0, 0.3, to); // its middle never runs dry first
    load -= 0.4 * smoothstep(0.3, 1.0, across) * smoothstep(0.0, 0.2, to); // one side is the lost one
    float cut = 0.3 * smoothstep(0.0, 0.15, to) * smoothstep(0.5, 0.1, to) * smoothstep(0.2, 0.7, hair);
    float edge = min(wide * (0.45 + 1.1 * hair) - abs(p.y), behind), besideCut = abs(across - 0.65 + 0.9 * to + 0.3 * unsure) - cut;
    float held = min(min(edge, besideCut), 0.7 * (0.86 + 0.3 * nose - thread)); // some hairs hold no ink, and leave long streaks of paper
    vec2 wet = vec2(min(held, 2.0 * (load - hair)), min(held, 2.0 * (load + 0.8 * dried - hair) + 0.2));
    return mix(vec2(-1), wet, smoothstep(0.15, 0.6, pulled));
}

// Hairs are as fine as pixels: where one ends, what lies on both sides of it counts as well.
float brushed(vec2 p, vec2 wet) {
    float found = bled(wet), beside = 0.35 * fwidth(place.x) / size;
    bvec2 ends = lessThan(abs(wet + vec2(-0.03, 0.15)), fwidth(wet) + 0.05);
    return any(ends) ? (found + bled(brush(p + vec2(0, beside))) + bled(brush(p - vec2(0, beside)))) / 3.0 : found;
}

// What flies off it on both sides: a few drops with torn tails, of which hardly one is heavy.
float spatter(vec2 p) {
    const vec2 grid = vec2(1.1, 0.6);
    vec2 cell = floor(p / grid);
    if (p.x < -0.5 || p.x > 10.0 * pulled || hash(cell + own) < 0.6 + 0.2 * abs(p.y) / (0.8 + 0.1 * p.x)) return -1.0;
    float heavy = (0.025 + 0.16 * pow(hash(cell + 7.0 + own), 8.0)) * (1.1 - 0.08 * p.x);
    vec2 from = p - (cell + 0.5) * grid + (0.5 * grid - 1.5 * heavy) * (vec2(hash(cell + 3.0), hash(cell + 5.0)) - 0.5);
    float tail = max(-from.x / heavy, 0.0);
    return heavy * (0.8 - 0.26 * tail - 0.8 * (hairs - 0.4)) - length(vec2(0.7 * max(from.x, 0.0), from.y));
}

// Black to the last hair. What can't be seen isn't looked for.
float stroke(vec2 p) {
    float far = abs(p.y);
    water = 0.3 * smoothstep(3.0, 0.5, p.x) * smoothstep(0.9, 0.6, age); // its tail is all dry hairs, with paper between them
    vec2 wet = far < 1.9 * belly ? brush(p) : vec2(-1);
    float his = wet.x < 0.1 && age < 0.6 && far < reach.y + 1.0 ? halves(p) : 0.0;
    float loose = far < 3.5 ? spatter(p) : -1.0;
    return max(max(brushed(p, wet), his) * smoothstep(1.0, 0.9, age), sharpIn(loose - 0.3 * smoothstep(0.6, 0.9, age)));
}

void main() {
    vec2 most = 0.42 * shown.zw / size, p = alongBlow(place - way.xy); // his picture has room round him
    pulled = 1.0 - pow(1.0 - smoothstep(0.08, 0.4, age), 2.0);
    float pressed = 1.8 * smoothstep(0.3, 0.45, age) * smoothstep(0.5, 4.0, p.x) * exp(ground - place.y); // the brush slides on along the floor
    p = alongBlow(place - vec2(0, pressed) - way.xy);
    middle = alongBlow(shown.xy + 0.5 * shown.zw - way.xy);
    reach = vec2(dot(abs(way.zw), most), dot(abs(way.wz), most));
    heart = vec2(middle.x - 0.35 * reach.x, 0);
    belly = clamp(0.45 * reach.y, 0.55, 1.0);
    up = way.z < 0.0 ? -1.0 : 1.0;
    dried = smoothstep(0.55, 1.1, age);
    float swing = hash(vec2(own, 4.0)) - 0.5; // no two hands swing alike, but each lifts the brush
    vec2 level = p;
    p.y += pulled * (0.02 * abs(way.w) * sign(swing) - up * (0.03 + 0.04 * swing)) * p.x * p.x / (1.0 + 0.06 * abs(p.x));
    hairs = noise(vec2(0.6 * p.x, 20.0 * p.y));
    colour = mix(made * stroke(p), vec4(jade, 1), blade(level));
    colour *= aboveGround() * seen();
}
