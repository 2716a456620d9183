#include "hero"
#include "drops"

// Whoever falls. The blow is seen as one dry stroke of jade, his halves are thrown apart along it and break once more, and
// tongues of ink fly out of them. Then all of it draws together in drops, and falls.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1
flat in vec4 tongues[8];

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

// The cut is one pull of a dry brush: pressed down where it begins, split into hairs where it ends.
float cutAt(vec2 p) { return p.y - 0.1 * p.x - 0.025 * p.x * p.x; }

vec4 cut(vec2 p, float pulled, float dried, float pixel) {
    float off = cutAt(p), to = (p.x + 1.7) / 8.5, wide = 0.34 * (0.75 + smoothstep(0.0, 0.2, to) * 0.25 - 0.3 * to), across = off / wide;
    float hair = 0.1 + 0.8 * noise(vec2(0.4 * p.x, 6.0 * across + own));
    float wet = 1.5 * hair - 0.1 - 1.15 * smoothstep(0.0, 1.0, to / pulled) - 1.2 * dried - 0.3 * across * across;
    float here = clamp((wide - abs(off)) / pixel + 0.5, 0.0, 1.0) * clamp(wet / max(fwidth(wet), 0.02) + 0.5, 0.0, 1.0);
    here *= clamp((8.5 * (to + 0.05 * across) - 0.8 * hair) / pixel + 0.5, 0.0, 1.0); // a flat brush, set down aslant
    return to < pulled ? vec4(jade * (0.85 + 0.4 * hair), 1) * here : vec4(0);
}

void main() {
    float thrown = 1.0 - exp(-12.0 * age - 0.8), parts = smoothstep(0.32, 1.0, age), pixel = 1.4 * fwidth(place.x);
    vec2 from = place - way.xy, still = alongBlow(from);
    from.y += 3.0 * size * parts * parts * (0.6 + 0.8 * noise(vec2(1.2 * place.x / size, own)));
    vec2 p = alongBlow(from);

    // His upper half is thrown back and tips over, the lower one gives way under it.
    float up = way.z < 0.0 ? -1.0 : 1.0, far = thrown + age;
    vec2 upper = rotated(p - vec2(1.1, 0.35 * up) * far, -0.28 * up * far), lower = rotated(p - vec2(0.35, -0.15 * up) * far, 0.1 * up * far);
    bool isUpper = up * cutAt(upper) > 0.0;
    vec2 q = isUpper ? upper : lower;
    float off = isUpper ? up * cutAt(upper) : -up * cutAt(lower);

    float inside = -9.0, part = 0.0, thick = 0.0, across = 0.0, ahead = 0.0, whose = 0.0;
    for (int i = 0; i < 8; i++) {
        vec4 tongue = tongues[i] / size;
        if (tongue.z == 0.0) continue;
        float x = q.x - tongue.x, to = x / (tongue.z * thrown), number = float(i) + 8.0 * own;
        float y = q.y - tongue.y - 0.17 * tongue.y * x - x * abs(x) * (0.035 * sin(5.0 * number) - 0.03 * way.z); // all fall in the end
        float wide = tongue.w * (0.6 * exp(-2.6 * x) + 0.6 * (1.0 - 0.7 * to * to) * (1.0 + 0.25 * sin(2.1 * x + 3.0 * number)));
        float here = to < 0.0 ? 1.2 * tongue.w - length(vec2(x, y)) : to < 1.0 ? wide - abs(y) : -9.0;
        float near = max(1.0 - abs(here - inside) / 0.12, 0.0);
        if (here > inside) part = to, thick = wide, across = clamp(y / wide, -1.0, 1.0), ahead = x, whose = number;
        inside = max(here, inside) + 0.03 * near * near; // they hang together, as they are wet
    }
    float hair = 0.65 * noise(vec2(0.4 * ahead, 2.6 * across + 7.3 * whose)) + 0.35 * noise(vec2(0.9 * ahead, 6.0 * across + 3.7 * whose));
    hair = mix(0.7, hair, clamp(0.4 * thick * size / pixel - 0.4, 0.0, 1.0)) - smoothstep(0.0, 0.8, part)
        - 1.1 * smoothstep(2.4, 0.8, fromHer()); // she is as black as it is

    // Each half breaks once more, away from his head.
    float torn = 0.28 * smoothstep(0.05, 0.5, age), brink = q.x - 0.3 * q.y - (isUpper ? 0.6 : -0.6) + 0.3 * (noise(3.0 * q) - 0.5);
    vec2 his = q - vec2(sign(brink) * torn, 0);
    colour = hisAt(his) * clamp((abs(brink) - torn) * size / pixel, 0.0, 1.0);
    colour *= isLeft(his, toPage(), own, parts, colour.a);
    float tongue = clamp((inside - 0.4 * parts) * size / pixel + 0.5, 0.0, 1.0) * smoothstep(-0.15, -0.05, hair);

    colour = mix(colour, vec4(ink, 1), tongue);
    colour *= clamp(off * size / pixel, 0.0, 1.0);
    vec4 stroke = cut(still, thrown, parts, pixel / size);
    colour = stroke + colour * (1.0 - stroke.a);
    colour *= clamp((place.y - ground + 0.4) / pixel, 0.0, 1.0);
    colour *= seen();
}
