#include "hero"

// Whoever falls. His outline is cut in two along the blow, tongues of ink fly out of it, and all of it runs down into the ground.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1
flat in vec4 tongues[8];

const vec3 jade = vec3(0.1, 0.47, 0.42);

// Black and paper, and what is red on him.
vec4 hisAt(vec2 p) {
    vec2 at = (way.xy + p.x * way.zw + p.y * vec2(-way.w, way.z) - shown.xy) / shown.zw;
    vec4 found = texture(picture, vec3(at.x, 1.0 - at.y, page)) * (clamp(at, 0.0, 1.0) == at ? 1.0 : 0.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, smoothstep(0.2, 0.6, plain.g)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    return vec4(plain * found.a, found.a);
}

void main() {
    float thrown = 1.0 - exp(-12.0 * age - 0.8), sinks = smoothstep(0.45, 1.0, age), pixel = 1.4 * fwidth(place.x);
    vec2 from = place - way.xy;
    from.y += 4.0 * size * sinks * sinks * (0.8 + 0.4 * noise(vec2(0.5 * place.x, own)));
    vec2 p = vec2(dot(from, way.zw), dot(from, vec2(-way.w, way.z))) / size;

    // The cut is a stroke by itself: heavy where it begins, dry where it ends. His upper half slides on, and tips over.
    float along = (p.x + 2.1) / 5.4, off = p.y - 0.1 * p.x - 0.025 * p.x * p.x;
    float open = 0.5 * thrown * sqrt(max(along, 0.0)) * max(1.0 - along, 0.0);
    vec2 q = off > 0.0 ? rotated(p - vec2(0.5 * thrown, open), -0.12 * thrown) : p - vec2(0.05 * thrown, -open);

    float inside = -9.0, part = 0.0, thick = 0.0, across = 0.0, ahead = 0.0, whose = 0.0;
    for (int i = 0; i < 8; i++) {
        vec4 tongue = tongues[i] / size;
        if (tongue.z == 0.0) continue;
        float x = q.x - tongue.x, to = x / (tongue.z * thrown), number = float(i) + 8.0 * own;
        float y = q.y - tongue.y - 0.17 * tongue.y * x - x * abs(x) * (0.035 * sin(5.0 * number) - 0.03 * way.z); // all fall in the end
        float wide = tongue.w * (0.6 * exp(-2.6 * x) + 0.75 * (1.0 - to) * (1.0 + 0.25 * sin(2.1 * x + 3.0 * number)));
        float here = to < 0.0 ? 1.2 * tongue.w - length(vec2(x, y)) : to < 1.0 ? wide - abs(y) : -9.0;
        float near = max(1.0 - abs(here - inside) / 0.12, 0.0);
        if (here > inside) part = to, thick = wide, across = clamp(y / wide, -1.0, 1.0), ahead = x, whose = number;
        inside = max(here, inside) + 0.03 * near * near; // they hang together, as they are wet
    }
    float hair = 0.65 * noise(vec2(0.7 * ahead, 2.6 * across + 7.3 * whose)) + 0.35 * noise(vec2(1.3 * ahead, 6.0 * across + 3.7 * whose));
    hair = mix(0.7, hair, clamp(0.4 * thick * size / pixel - 0.4, 0.0, 1.0)) - 0.66 * smoothstep(0.1, 0.8, part) - 1.3 * sinks
        - 1.1 * smoothstep(2.4, 0.8, fromHer()); // she is as black as it is
    inside *= size;
    float tongue = clamp(inside / pixel + 0.5, 0.0, 1.0) * smoothstep(-0.15, -0.05, hair);

    vec4 his = hisAt(size * q) * smoothstep(0.0, 0.06, 1.3 - 1.3 * sinks - 0.5 * noise(vec2(4.0 * place.x, 0.6 * place.y)));
    colour = mix(his, vec4(ink, 1), tongue);
    // Dry hairs of the brush go through him along the blow, until threads are left.
    float strand = noise(vec2(0.5 * p.x, 9.0 * off)), hairs = 0.6 * strand
        + 0.25 * noise(vec2(0.9 * p.x, 21.0 * off)) + 0.15 * noise(vec2(2.0 * p.x, 43.0 * off));
    colour *= smoothstep(-0.02, 0.02, hairs - mix(0.1, 0.85, smoothstep(0.0, 0.8, age)));
    float wet = smoothstep(-0.04, 0.04, 1.15 - 0.9 * along - 0.6 * strand - sinks);
    colour *= 1.0 - clamp((open - abs(off)) * size / pixel, 0.0, 1.0);
    colour = mix(colour, vec4(jade * (0.8 + 0.5 * strand), 1), clamp((0.62 * open - abs(off)) * size / pixel, 0.0, 1.0) * wet);
    if (sinks > 0.0) colour *= clamp((place.y - ground + 0.4) / pixel, 0.0, 1.0);
    colour *= seen();
}
