// Whoever falls. A line of jade goes through him, all his ink runs into one stroke along it, and the paper drinks that. His mask hangs in the air for
// a moment more. Then it splits, and falls.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 face;   // the middle of his mask
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1

const vec3 jade = vec3(0.1, 0.47, 0.42);

float pixel; // in his sizes

vec2 onPage(vec2 p) { return vec2(0, 1) + (p - shown.xy) * vec2(1, -1) / shown.zw; }

// How much of his body is there.
float bodyAt(vec2 p) {
    vec2 at = onPage(p);
    return clamp(at, 0.0, 1.0) == at ? textureLod(picture, vec3(at, page), 1.0).a : 0.0;
}

// Black and paper, and what is red on him. His mask is on the next page.
vec4 hisAt(vec2 p, float leaf) {
    vec2 at = onPage(p);
    vec4 found = textureLod(picture, vec3(at, page + leaf), 0.0) * (clamp(at, 0.0, 1.0) == at ? 1.0 : 0.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    float blur = min(0.7 * fwidth(place.x) * float(textureSize(picture, 0).x) / shown.z, 0.5); // a giant's page is coarse
    return vec4(plain, 1) * smoothstep(0.5 - blur, 0.5 + blur, found.a);
}

vec2 alongBlow(vec2 p) { return vec2(dot(p, way.zw), dot(p, vec2(-way.w, way.z))) / size; }
vec2 fromBlow(vec2 p) { return way.xy + size * (p.x * way.zw + p.y * vec2(-way.w, way.z)); }

// No two hands swing alike, and what flies bends down a little.
float besideCut(vec2 p) { return p.y + (0.014 * way.z + 0.1 * (hash(vec2(own, 4.0)) - 0.5)) * p.x * p.x; }

// Her blade went through here: a line of jade, drawn out to a point on both sides.
float blade(vec2 p) {
    float to = (p.x + 3.4) / 8.4, wide = 0.34 * to * max(1.0 - to, 0.0) * (1.0 - smoothstep(0.12, 0.36, age));
    return clamp((wide - abs(besideCut(p))) / pixel + 0.5, 0.0, 1.0) * step(0.0, to) * step(0.02, wide);
}

// One pull of a loaded brush along the cut: how much ink is left of it, less than 0 where it is dry. It is solid at the wound and splits into hairs
// where the blow went: each ends in a point, and elsewhere. The second number tells how loaded each hair is.
vec2 stroke(vec2 p, float pulled) {
    float aside = besideCut(p), to = (p.x + 1.9 + 0.5 * aside) / mix(7.0, 10.5, hash(vec2(own, 8.0))); // it is set down aslant
    if (abs(aside) > 1.2) return vec2(-1.1);
    float across = aside / (mix(0.36, 0.56, hash(vec2(own, 6.0))) + 0.16 * smoothstep(0.0, 0.3, to));
    across += 0.5 * to * (noise(vec2(0.55 * p.x, 1.2 * across + own)) - 0.5);
    float thick = noise(3.1 * across + own, 3.0), thin = noise(9.0 * across + own, 9.0), grain = noise(vec2(1.6 * p.x, 19.0 * across));
    float load = 0.3 * thick + 0.42 * thin + 0.28 * grain - 0.14 * smoothstep(-0.2, 0.9, across);
    float left = load + 0.1 - 1.05 * smoothstep(0.06, 1.1, to / pulled);
    return vec2(min(min(left, 1.0 - abs(across) - 0.2 * noise(vec2(1.7 * p.x, sign(aside) + own))), 9.0 * to - 1.2 * thin * thin), load);
}

float torn(float left) { return clamp(left / max(fwidth(left), 0.01) + 0.5, 0.0, 1.0); }

// All that he was runs into it: each part of him at its own pace.
float body(vec2 p, float gone) {
    float late = 0.65 * noise(1.3 * p.x + own, 5.0) + 0.35 * noise(3.7 * p.x + own, 7.0);
    float drawn = smoothstep(0.5 * late, 0.45 + 0.55 * late, gone);
    vec2 from = vec2(p.x - 1.1 * drawn * drawn, p.y / max(1.0 - drawn, 0.02));
    return smoothstep(0.4, 0.6, bodyAt(fromBlow(from))) * step(drawn, 0.97);
}

// What the paper has drunk of it stays for a moment more, as a thin grey.
vec4 flungInk(vec2 p) {
    float pulled = 1.0 - pow(1.0 - smoothstep(-0.02, 0.3, age), 3.0), dried = smoothstep(0.34, 0.8, age);
    vec2 left = stroke(p, pulled);
    float wet = max(torn(min(left.x, left.y + 0.2 - 1.1 * dried - 0.03 * dried * p.x)), body(p, smoothstep(0.02, 0.4, age)));
    float wash = 0.2 * smoothstep(0.0, 0.1, left.x) * smoothstep(0.2, 0.4, age) * smoothstep(1.0, 0.6, age);
    return vec4(ink, 1) * max(wet, wash);
}

// Two halves of it, that turn away from each other as they fall.
vec4 mask(vec2 at) {
    float split = smoothstep(0.32, 0.5, age), fall = max(age - 0.42, 0.0);
    vec4 found = vec4(0);
    for (int i = 0; i < 2; i++) {
        float side = i == 0 ? -1.0 : 1.0;
        vec2 moved = vec2(side * (0.2 * split + 2.0 * fall) + 0.5 * age * way.z, -15.0 * fall * fall) * size;
        vec2 from = rotated(at - face.xy - moved, side * (0.1 * split + 2.4 * fall));
        float seam = side * (from.x + 0.14 * size * (noise(2.2 * from.y / size, own) - 0.5) + 0.2 * from.y);
        found = max(found, hisAt(face.xy + from, 1.0) * clamp(seam / size / pixel + 0.5 + 4.0 * (1.0 - split), 0.0, 1.0));
    }
    return found;
}

void main() {
    pixel = 1.4 * fwidth(place.x) / size;
    vec2 p = alongBlow(place - way.xy);
    colour = mix(flungInk(p), vec4(jade, 1), blade(p));
    vec4 whole = mask(place);
    colour = whole + colour * (1.0 - whole.a);
    colour *= clamp((place.y - ground + 0.4) / size / pixel, 0.0, 1.0) * smoothstep(1.0, 0.95, age);
    colour *= seen();
}
