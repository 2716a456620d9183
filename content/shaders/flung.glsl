// Whoever falls. A half-dry brush takes all of him along with the blow, so that he himself becomes its stroke: wet and black, then a grey with a pale
// middle and a dark border, then dry hairs. His mask hangs in the air for a moment more, falls, and sinks into the ground.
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
    float to = (p.x + 3.4) / 8.4, wide = 0.36 * to * max(1.0 - to, 0.0) * smoothstep(0.32, 0.1, age);
    return sharp(wide - abs(p.y) - 0.04 * noise(vec2(1.5 * p.x, 16.0 * p.y))) * step(0.02, wide);
}

// Where on him that ink was which lies here: each hair takes him up a little later than the next, and draws him out further.
vec2 drawnFrom(vec2 p, float across, float coarse, float hair) {
    float back = middle.x - reach.x, edge = min(abs(across) / reach.y, 1.0);
    float late = (0.5 + 0.6 * reach.x) * (1.0 - coarse) + 1.5 * edge * edge;
    float longer = (1.0 + 8.0 * hair * hair) * (1.0 - 0.7 * edge) * (1.0 - 0.4 * abs(way.w));
    return vec2(back + (p.x - back - pulled * late) / (1.0 + 0.5 * pulled * longer / reach.x), across);
}

float stroke(vec2 p) {
    float to = smoothstep(0.0, 7.0, p.x - middle.x + reach.x), breadth = mix(1.3, 0.55, to) * (1.0 - 0.35 * abs(way.w));
    float across = p.y / mix(1.0, breadth / (reach.y + 0.4), pulled);
    if (abs(across) > 1.3 * reach.y + 0.3) return 0.0;
    float strand = p.y / (1.0 - 0.4 * pulled * to) + own, coarse = noise(2.0 * strand, 3.0), hair = 0.55 * coarse + 0.45 * noise(8.0 * strand, 7.0);
    vec2 from = drawnFrom(p, across, coarse, hair);
    vec2 off = abs(vec2(from.x - middle.x, from.y)) / vec2(reach.x, clamp(reach.y, 0.6, 1.5));
    float core = 1.0 - off.x * off.x - off.y; // pointed at both ends
    float inside = mix(bodyAt(from), core, 0.75 * pulled);

    float dried = smoothstep(0.45, 0.95, age), soaked = smoothstep(2.5, 0.0, place.y - ground) * smoothstep(0.1, 0.5, age);
    float load = mix(hair, noise(vec2(1.2 * p.x - 5.0 * dried, 13.0 * strand)), 0.4 + 0.45 * dried); // at last it flakes off along the blow
    float left = load + 0.3 - 0.75 * pulled * to - 0.9 * dried - 0.5 * soaked;
    float border = max(smoothstep(0.18, 0.0, inside), smoothstep(0.1, 0.0, left));
    return sharp(min(inside, left)) * mix(1.0, 0.13 + 0.5 * border, smoothstep(0.32, 0.52, age));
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
    pulled = 1.0 - pow(1.0 - smoothstep(0.02, 0.4, age), 2.0);
    float cut = blade(p), swing = hash(vec2(own, 4.0)) - 0.5; // no two hands swing alike, and what flies bends down a little
    p.y += pulled * (0.014 * way.z + 0.1 * swing + 0.08 * abs(way.w) * sign(swing)) * p.x * p.x;
    colour = mix(vec4(ink, 1) * stroke(p), vec4(jade, 1), cut);
    vec4 whole = mask(place);
    colour = whole + colour * (1.0 - whole.a);
    colour *= sharp(place.y - ground + 0.4) * seen();
}
