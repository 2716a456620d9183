#include "line"

// A beam that is a stroke of the brush: it swells and thins as it runs, its borders are torn, its heart glows.
// Round her it lets the paper through, and where she stands the ground takes it in.
uniform float speed = 30.0, glow = 1.0; // units a second
uniform float hem;                      // of bare paper, for what has to be seen on its own colour
uniform vec4 heart = vec4(0.80, 0.16, 0.09, 1);

void main() {
    vec2 on = onLine();
    float along = on.x, across = on.y;
    float run = along - speed * _LineTime;
    across += 0.16 * (noise(vec2(run * 0.16, 2.0)) - 0.5);
    float swell = 0.62 + 0.38 * noise(vec2(run * 0.1, 5.0));
    float torn = 0.34 * noise(vec2(run * 0.9, across > 0.0 ? 20.0 : 40.0)) + 0.14 * noise(vec2(run * 3.1, across > 0.0 ? 60.0 : 80.0));
    float start = smoothstep(-0.2, 1.2, along), end = smoothstep(0.0, 2.5, _LineLength - along + 1.5 * noise(vec2(across * 4.0, 9.0)));
    float inner = swell * (0.45 + 0.55 * start) - torn - abs(across);
    float hairs = noise(vec2(run * 0.22, across * 7.0 + 30.0)) * 0.65 + 0.35 * noise(vec2(run * 0.5, across * 19.0));
    float wet = smoothstep(0.1, 0.55, inner);
    float gone = 1.0 - tint.a;                      // it dries up, hair by hair
    float body = smoothstep(0.0, 0.09, inner) * smoothstep(0.30 - 0.3 * wet, 0.42 - 0.3 * wet, hairs - 0.8 * gone) * end;
    float aside = across + 0.2 * (noise(vec2(run * 0.3, 7.0)) - 0.5);
    float core = glow * exp(-pow(abs(aside) / (0.03 + 0.2 * noise(vec2(run * 0.25, 3.0))), 2.0)) * smoothstep(0.2, 0.5, hairs);
    float clear = 1.0 - 0.72 * smoothstep(3.6, 1.5, fromHer());
    float above = smoothstep(-0.9, -0.1, place.y - _HeroPlace.z + 0.5 * noise(place * 3.0));
    float cover = body * clear * above * tint.a;
    vec3 tone = mix(tint.rgb / max(tint.a, 0.01) + 0.12 * (1.0 - wet) * hairs, heart.rgb, clamp(core, 0.0, 1.0) * heart.a);
    float rim = hem * smoothstep(-0.22, -0.06, inner) * smoothstep(0.12, 0.0, inner) * end * clear * above * tint.a * (1.0 - cover);
    colour = vec4(tone * cover + paper * rim, cover + rim) * seen();
}
