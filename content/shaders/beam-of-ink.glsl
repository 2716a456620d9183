#include "line"

// A beam that is a stroke of the brush: it swells and thins as it runs, its borders are torn, and in its middle the paper stays bare.
// Round her it lets the paper through, and where she stands the ground takes it in.
uniform float speed = 30.0, glow = 1.0; // units a second

void main() {
    vec2 on = onLine();
    float along = on.x, across = on.y;
    float run = along - speed * _LineTime;
    across += 0.16 * (noise(vec2(run * 0.16, 2.0)) - 0.5);
    float swell = 0.62 + 0.38 * noise(vec2(run * 0.1, 5.0));
    float torn = 0.24 * noise(vec2(run * 0.5, across > 0.0 ? 20.0 : 40.0)) + 0.07 * noise(vec2(run * 2.1, across > 0.0 ? 60.0 : 80.0));
    float start = smoothstep(-0.2, 1.2, along), end = smoothstep(0.0, 2.5, _LineLength - along + 1.5 * noise(vec2(across * 4.0, 9.0)));
    float inner = swell * (0.45 + 0.55 * start) - torn - abs(across);
    float hairs = noise(vec2(run * 0.22, across * 7.0 + 30.0)) * 0.65 + 0.35 * noise(vec2(run * 0.5, across * 19.0));
    float wet = smoothstep(0.1, 0.55, inner);
    // It dries hair by hair: as it goes, at its end, round her, and where the ground takes it in.
    float near = smoothstep(3.6, 1.5, fromHer());
    float beyond = smoothstep(-1.2, 0.0, dot(place - _HeroPlace.xy, _LineStart.zw)); // her body stops it: nothing shows between her feet
    float above = smoothstep(-0.9, -0.1, place.y - _HeroPlace.z + 0.5 * noise(place * 3.0));
    float dry = (1.0 - tint.a) + (1.0 - end) + near * mix(0.55, 1.5, beyond) + (1.0 - above);
    float cover = smoothstep(0.0, 0.1, 0.4 + 2.0 * min(inner, 0.26) - hairs - dry) * smoothstep(0.0, 0.05, inner);
    float aside = abs(across + 0.2 * (noise(vec2(run * 0.3, 7.0)) - 0.5)), broad = 0.02 + 0.14 * noise(vec2(run * 0.25, 3.0));
    float core = glow * smoothstep(0.0, 0.05, broad - aside - 0.2 * (hairs - 0.4));
    vec3 tone = mix(tint.rgb / max(tint.a, 0.01) * (0.72 + 0.42 * hairs) + 0.1 * (1.0 - wet) * hairs, paper, clamp(core, 0.0, 1.0));
    float rim = smoothstep(-0.2, -0.1, inner + 0.2 * (hairs - 0.5)) * smoothstep(0.0, 0.1, 0.85 - hairs - dry) * (1.0 - cover);
    colour = vec4(tone * cover + paper * rim, cover + rim) * seen();
}
