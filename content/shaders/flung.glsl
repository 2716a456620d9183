#include "hero"
#include "drops"

// Whoever falls. One stroke of jade goes through him, and leaves a clean gap between two halves. Then they draw together in drops, and fall.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1

const vec3 jade = vec3(0.1, 0.47, 0.42);

// From a place along the blow.
mat3x2 toPage() {
    vec2 up = vec2(1, -1) / shown.zw;
    return mat3x2(size * way.zw * up, size * vec2(-way.w, way.z) * up, vec2(0, 1) + (way.xy - shown.xy) * up);
}

// Black and paper, and what is red on him.
vec4 hisAt(vec2 p) {
    vec2 at = toPage() * vec3(p, 1);
    vec4 found = textureLod(picture, vec3(at, page), 0.0) * (clamp(at, 0.0, 1.0) == at ? 1.0 : 0.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    float blur = min(0.7 * fwidth(place.x) * float(textureSize(picture, 0).x) / shown.z, 0.5); // a giant's page is coarse
    return vec4(plain, 1) * smoothstep(0.5 - blur, 0.5 + blur, found.a);
}

vec2 alongBlow(vec2 p) { return vec2(dot(p, way.zw), dot(p, vec2(-way.w, way.z))) / size; }

// The cut is one pull of a loaded brush, pressed down soon and drawn out to a point. Along its upper side it is dry.
float cutAt(vec2 p) { return p.y - 0.1 * p.x - 0.025 * p.x * p.x; }

vec4 cut(vec2 p, float pulled, float dried, float pixel) {
    const float from = -2.6, reach = 9.0;
    float to = (p.x - from) / reach / pulled, off = cutAt(p), wide = 0.5 * pow(max(to, 0.0), 0.6) * pow(max(1.0 - to, 0.0), 1.25);
    float across = off / max(wide, 0.001), hair = noise(vec2(0.5 * p.x, 5.0 * across + own));
    float dry = 1.25 - smoothstep(0.1, 1.0, across) * (0.4 + 0.8 * to) - 1.5 * dried - 0.9 * hair;
    float here = clamp((wide - abs(off)) / pixel + 0.5, 0.0, 1.0) * clamp(dry / max(fwidth(dry), 0.02) + 0.5, 0.0, 1.0);
    return vec4(jade * (0.85 + 0.4 * hair), 1) * here * step(0.0, to) * step(to, 1.0);
}

void main() {
    float thrown = 1.0 - exp(-12.0 * age - 0.8), parts = smoothstep(0.32, 1.0, age), pixel = 1.4 * fwidth(place.x);
    vec2 from = place - way.xy, still = alongBlow(from);
    from.y += 3.0 * size * parts * parts * (0.6 + 0.8 * noise(vec2(1.2 * place.x / size, own)));
    vec2 p = alongBlow(from);

    // He is in two halves: the upper one slides off along the cut, and the lower one gives way under it.
    float up = way.z < 0.0 ? -1.0 : 1.0, far = thrown + 0.6 * age;
    vec2 upper = rotated(p - vec2(0.6, 0.5 * up) * far, -0.14 * up * far), lower = rotated(p - vec2(-0.1, -0.24 * up) * far, 0.06 * up * far);
    bool isUpper = up * cutAt(upper) > 0.0;
    vec2 his = isUpper ? upper : lower;
    float off = isUpper ? up * cutAt(upper) : -up * cutAt(lower);

    colour = hisAt(his);
    colour *= isLeft(his, toPage(), own, parts, colour.a) * clamp(off * size / pixel, 0.0, 1.0);
    vec4 stroke = cut(still, thrown, parts, pixel / size);
    colour = stroke + colour * (1.0 - stroke.a);
    colour *= clamp((place.y - ground + 0.4) / pixel, 0.0, 1.0);
    colour *= seen();
}
