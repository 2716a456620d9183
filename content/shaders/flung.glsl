#include "hero"

// Whoever falls. One stroke of jade goes through him, and his ink is flung on along it, in hairs that run dry. His mask hangs in the air for a moment
// more. Then it splits, and falls.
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
    return clamp(at, 0.0, 1.0) == at ? textureLod(picture, vec3(at, page), 3.0).a : 0.0;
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

// The cut is one pull of a loaded brush, pressed down soon and drawn out to a point. Along its upper side it is dry.
vec4 cut(vec2 p, float pulled, float dried) {
    const float from = -2.6, reach = 9.0;
    float to = (p.x - from) / reach / pulled, off = p.y - 0.1 * p.x - 0.025 * p.x * p.x;
    float wide = 0.5 * pow(max(to, 0.0), 0.6) * pow(max(1.0 - to, 0.0), 1.25);
    float across = off / max(wide, 0.001), hair = noise(vec2(0.5 * p.x, 5.0 * across + own));
    float dry = 1.25 - smoothstep(0.1, 1.0, across) * (0.4 + 0.8 * to) - 1.5 * dried - 0.9 * hair;
    float here = clamp((wide - abs(off)) / pixel + 0.5, 0.0, 1.0) * clamp(dry / max(fwidth(dry), 0.02) + 0.5, 0.0, 1.0);
    return vec4(jade * (0.85 + 0.4 * hair), 1) * here * step(0.0, to) * step(to, 1.0);
}

// What was his body is drawn out over the paper as by a brush: each hair goes as far as it likes, and leaves the place where he stood.
vec4 flungInk(vec2 p) {
    float gone = 1.0 - pow(1.0 - smoothstep(0.05, 0.7, age), 2.0), left = smoothstep(0.05, 0.7, age);
    p.y /= 1.0 + 0.07 * gone * max(p.x + 1.5, 0.0);
    p.y += 0.02 * gone * max(p.x, 0.0) * max(p.x, 0.0) * sign(way.z);
    float tongue = noise(2.6 * p.y + own, 3.0), strand = noise(7.0 * p.y + own, 9.0), hair = noise(vec2(17.0 * p.y + own, 0.4 * p.x));
    float far = gone * (0.3 + 2.2 * tongue * tongue + 4.0 * strand * strand + 0.5 * hair);
    float low = smoothstep(1.3, 0.0, (place.y - ground + 0.4) / size); // only hairs come down to the ground
    float dry = 1.2 - mix(1.0 - strand, hair, 0.4) * gone * (1.6 + 0.3 * max(p.x + 1.0, 0.0) + 1.2 * low) - 0.8 * smoothstep(0.35, 0.95, age);
    float stays = clamp(dry / max(fwidth(dry), 0.02) + 0.5, 0.0, 1.0);
    if (gone == 0.0) return hisAt(fromBlow(p), 0.0) * stays;

    float nearest = max(p.x - far, -3.0), farthest = min(p.x - far * left, 3.0), found = 0.0; // where his body was
    float pace = (farthest - nearest) / clamp(ceil((farthest - nearest) / 0.04), 1.0, 15.0);
    for (float x = nearest; x < farthest + 0.5 * pace && found < 0.75 && stays > 0.0; x += pace)
        found = max(found, bodyAt(fromBlow(vec2(x, p.y))));
    return vec4(ink, 1) * smoothstep(0.25, 0.75, found) * stays;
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
    vec4 stroke = cut(alongBlow(place - way.xy), 1.0 - exp(-20.0 * age - 0.8), smoothstep(0.2, 0.6, age));
    colour = flungInk(alongBlow(place - way.xy));
    colour = stroke + colour * (1.0 - stroke.a);
    vec4 whole = mask(place);
    colour = whole + colour * (1.0 - whole.a);
    colour *= clamp((place.y - ground + 0.4) / size / pixel, 0.0, 1.0) * smoothstep(1.0, 0.95, age);
    colour *= seen();
}
