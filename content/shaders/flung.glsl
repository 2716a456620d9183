// Whoever falls. He is cut in two, and then a half-dry brush takes all of him along with the blow, so that he himself becomes its stroke. That leaves
// the paper hair by hair, where it went, and only its water stays a little longer. His mask hangs in the air for a moment more, falls, and sinks.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 face;   // the middle of his mask
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1

const vec3 jade = vec3(0.1, 0.47, 0.42);

float pulled;       // how far the brush has come, from 0 to 1
vec2 middle, reach; // of his body, along the blow and across it, in his sizes: its middle, and half of it

vec2 alongBlow(vec2 p) { return vec2(dot(p, way.zw), dot(p, vec2(-way.w, way.z))) / size; }
vec2 fromBlow(vec2 p) { return way.xy + size * (p.x * way.zw + p.y * vec2(-way.w, way.z)); }

float sharp(float inside) { return clamp(inside / max(fwidth(inside), 0.01) + 0.5, 0.0, 1.0); }

// His body is on the first page, and his mask on the next one.
vec4 hisAt(vec2 p, float leaf) {
    vec2 at = vec2(0, 1) + (p - shown.xy) * vec2(1, -1) / shown.zw;
    return clamp(at, 0.0, 1.0) == at ? textureLod(picture, vec3(at, page + leaf), 0.0) : vec4(0);
}

// How far inside his body this is. Ink runs, so that its border is the softer the longer it does.
float bodyAt(vec2 p) {
    float soft = mix(0.02, 0.2, pulled), found = 0.0;
    for (int i = 0; i < 4; i++) found += hisAt(fromBlow(p + soft * vec2(i < 2 ? -1 : 1, i % 2 == 0 ? -1 : 1)), 0.0).a;
    return 0.25 * found - 0.5;
}

// Her blade went through here: drawn out to a point on both sides.
float blade(vec2 p) {
    if (age > 0.32 || abs(p.y) > 0.4) return 0.0;
    float to = (p.x + 3.4) / 8.4, wide = 0.36 * to * max(1.0 - to, 0.0) * smoothstep(0.32, 0.1, age);
    return sharp(wide - abs(p.y) - 0.04 * noise(vec2(1.5 * p.x, 16.0 * p.y))) * step(0.02, wide);
}

// Where on him that ink was which lies here: each hair takes him up a little later than the next, and draws him out further.
vec2 drawnFrom(vec2 p, float across, float coarse, float hair) {
    float back = middle.x - reach.x, edge = min(abs(across) / reach.y, 1.0);
    float late = (0.5 + 0.6 * reach.x) * (1.0 - coarse) + 1.5 * edge * edge;
    float longer = (4.0 + 8.0 * hair * hair) * (1.0 - 0.7 * edge) * (1.0 - 0.4 * abs(way.w));
    return vec2(back + (p.x - back - pulled * late) / (1.0 + 0.5 * pulled * longer / reach.x), across);
}

// His halves slip off each other along the cut, with bare paper between them. Answers where this place was before, and how far it is from that gap.
vec3 beforeTheCut(vec2 p) {
    float open = smoothstep(0.0, 0.08, age) * smoothstep(0.3, 0.16, age), side = p.y < 0.0 ? -1.0 : 1.0;
    vec2 was = p - side * open * vec2(0.45, 0.2);
    return vec3(was, open > 0.15 ? side * was.y : 1.0);
}

// How far inside a stroke this is that is pointed at both ends, and soon at its broadest.
float spindle(vec2 from) {
    vec2 off = abs(vec2(from.x - middle.x, from.y)) / vec2(reach.x, clamp(reach.y, 0.6, 1.5));
    return 1.0 - pow(off.x, from.x < middle.x ? 3.0 : 2.0) - off.y;
}

// The water in that stroke runs on into the paper, up to a wet border.
float wash(vec2 p, float across, float behind) {
    float shape = spindle(drawnFrom(p, across, 0.5, 0.5));
    if (shape < -0.8) return 0.0;
    float fibres = 0.5 * noise(vec2(0.9, 6.0) * p + own) + 0.5 * noise(vec2(2.6, 19.0) * p), pool = noise(vec2(0.5, 1.4) * p + own);
    float wet = shape - 0.3 + smoothstep(0.2, 0.9, age) * (0.2 + 0.5 * pool) + 0.8 * (fibres - 0.5) - smoothstep(1.5, -0.2, place.y - ground);
    wet = min(wet, 0.5 + 0.11 * behind + 0.5 * fibres - 2.0 * smoothstep(0.5, 1.0, age));
    float tone = 0.1 + 0.35 * pool * fibres + 0.12 * smoothstep(0.3, 0.05, wet);
    return smoothstep(0.0, 0.05, wet) * tone * smoothstep(0.2, 0.35, age);
}

float stroke(vec2 p) {
    vec3 whole = beforeTheCut(p);
    p = whole.xy;
    float behind = p.x - middle.x + reach.x, to = smoothstep(0.0, 7.0, behind), breadth = mix(1.65, 0.6, to) * (1.0 - 0.35 * abs(way.w));
    float across = p.y / mix(1.0, breadth / (reach.y + 0.4), pulled);
    if (behind < -1.0 || abs(across) > 1.5 * reach.y + 0.4) return 0.0;
    float strand = p.y / (1.0 - 0.4 * pulled * to) + own, coarse = noise(2.0 * strand, 3.0), hair = 0.55 * coarse + 0.45 * noise(8.0 * strand, 7.0);
    vec2 from = drawnFrom(p, across, coarse, hair);
    float load = mix(hair, noise(vec2(1.2 * p.x, 13.0 * strand)), 0.4);
    float inside = mix(bodyAt(from), spindle(from) + 0.9 * smoothstep(0.5, 4.0, behind) * (load - 0.55), 0.75 * pulled);
    float soaked = smoothstep(2.5, 0.0, place.y - ground) * smoothstep(0.1, 0.5, age);
    float left = load + 0.3 - 0.75 * pulled * to - 0.5 * soaked;
    left = min(left, 0.2 + 0.11 * behind + 0.7 * load - 1.9 * smoothstep(0.36, 0.95, age)); // the brush leaves the paper where it began first
    float black = sharp(min(min(inside, left), whole.z));
    return max(black, age < 0.2 ? 0.0 : wash(p, across, behind));
}

// Only black and paper, and what is red on it.
vec4 mask(vec2 at) {
    float fall = max(age - 0.5, 0.0), down = min(14.0 * fall * fall * size, max(face.y - ground - 0.6 * size, 0.0));
    vec2 from = at - face.xy - vec2(0.5 * age * way.z * size, -down);
    if (max(abs(from.x), abs(from.y)) > 3.0 * size) return vec4(0);
    vec4 found = hisAt(face.xy + rotated(from, 2.0 * fall * sign(way.z)), 1.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    float left = 0.3 * noise(7.0 * at.x / size, own) + 0.7 * from.y / size + 0.8 - 2.1 * smoothstep(0.7, 1.0, age);
    return vec4(plain, 1) * sharp(min(found.a - 0.5, left));
}

void main() {
    vec2 most = 0.42 * shown.zw / size, p = alongBlow(place - way.xy); // his picture has room round him
    middle = alongBlow(shown.xy + 0.5 * shown.zw - way.xy);
    reach = vec2(dot(abs(way.zw), most), dot(abs(way.wz), most));
    pulled = 1.0 - pow(1.0 - smoothstep(0.08, 0.4, age), 2.0);
    float cut = blade(p), swing = hash(vec2(own, 4.0)) - 0.5; // no two hands swing alike, and what flies bends down a little
    p.y += pulled * (0.014 * way.z + 0.1 * swing + 0.08 * abs(way.w) * sign(swing)) * p.x * p.x;
    colour = mix(vec4(ink, 1) * stroke(p), vec4(jade, 1), cut);
    vec4 whole = mask(place);
    colour = whole + colour * (1.0 - whole.a);
    colour *= sharp(place.y - ground + 0.4) * seen();
}
