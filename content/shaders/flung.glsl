// Whoever falls. A half-dry brush takes all of him along with the blow, so that he himself becomes its stroke: wet and black, then a grey with a pale
// middle and a dark border, then dry hairs. His mask hangs in the air for a moment more, falls, and sinks into the ground.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 face;   // the middle of his mask
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1

const vec3 jade = vec3(0.1, 0.47, 0.42);

float pulled; // how far the brush has come, from 0 to 1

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
    float to = (p.x + 3.4) / 8.4, wide = 0.34 * to * max(1.0 - to, 0.0) * smoothstep(0.32, 0.1, age);
    return sharp(wide - abs(p.y)) * step(0.02, wide);
}

// Each hair takes him up a little later than the next, and draws him out further. All of them close up towards their end.
float stroke(vec2 p) {
    vec2 middle = alongBlow(shown.xy + 0.5 * shown.zw - way.xy), most = 0.42 * shown.zw / size;
    float length = dot(abs(way.zw), most), breadth = dot(abs(way.wz), most), back = middle.x - length, to = smoothstep(0.0, 7.0, p.x - back);
    float across = p.y / mix(1.0, mix(1.3, 0.55, to) / (breadth + 0.4), pulled), edge = min(abs(across) / breadth, 1.0);
    if (abs(across) > 1.3 * breadth + 0.3) return 0.0;
    float coarse = noise(2.4 * across + own, 3.0), hair = 0.55 * coarse + 0.45 * noise(5.5 * across + own, 7.0);
    float late = (0.5 + 0.6 * length) * (1.0 - coarse) + 1.5 * edge * edge;
    float longer = (1.0 + 8.0 * hair * hair) * (1.0 - 0.7 * edge) * (1.0 - 0.4 * abs(way.w));
    vec2 from = vec2(back + (p.x - back - pulled * late) / (1.0 + 0.5 * pulled * longer / length), across);
    float core = 1.0 - distance(from / vec2(length, clamp(breadth, 0.6, 1.3)), vec2(middle.x / length, 0));
    float inside = mix(bodyAt(from), core, 0.6 * pulled);

    float dried = smoothstep(0.45, 0.95, age), soaked = smoothstep(2.5, 0.0, place.y - ground) * smoothstep(0.1, 0.5, age);
    float load = 0.6 * hair + 0.4 * noise(vec2(0.9 * (p.x - 3.0 * dried), 10.0 * across + own));
    float left = load + 0.3 - 0.65 * pulled * to - 0.9 * dried - 0.5 * soaked;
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
    float left = 0.6 * noise(7.0 * at.x / size, own) + 0.7 * from.y / size + 0.7 - 2.2 * smoothstep(0.7, 1.0, age);
    return vec4(plain, 1) * sharp(min(found.a - 0.5, left));
}

void main() {
    pulled = 1.0 - pow(1.0 - smoothstep(0.02, 0.4, age), 2.0);
    vec2 p = alongBlow(place - way.xy);
    float swing = hash(vec2(own, 4.0)) - 0.5; // no two hands swing alike, and what flies bends down a little
    p.y += pulled * (0.014 * way.z + 0.1 * swing + 0.08 * abs(way.w) * sign(swing)) * p.x * p.x;
    colour = mix(vec4(ink, 1) * stroke(p), vec4(jade, 1), blade(p));
    vec4 whole = mask(place);
    colour = whole + colour * (1.0 - whole.a);
    colour *= sharp(place.y - ground + 0.4) * seen();
}
