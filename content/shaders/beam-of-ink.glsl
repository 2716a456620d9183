#include "line"

// A beam that is one stroke of the brush: thin where it begins, then pressed down, with a dark core between dry flanks. Before her it breaks into
// drops, and her outline stays free; where she stands the ground takes it in.
uniform float speed = 30.0, glow = 1.0; // units a second; 1: it hurts, 0: it only shows where it will
uniform float hers;                     // 1: it goes on beyond her

void main() {
    vec2 on = onLine();
    float along = on.x, run = along - speed * _LineTime, across = on.y + 0.2 * (noise(vec2(run * 0.12, 2.0)) - 0.5);
    float begun = clamp(along / min(14.0, 0.6 * _LineLength), 0.0, 1.0), broad = pow(begun, 0.7) * (0.6 + 0.5 * noise(vec2(run * 0.09, 5.0)));

    // Its hairs part into drops as it nears her, and her body stops it.
    float near = smoothstep(5.5, 1.8, fromHer()), beside = abs(dot(_HeroPlace.xy - _LineStart.xy, vec2(-_LineStart.w, _LineStart.z)));
    float stopped = (1.0 - hers) * smoothstep(3.0, 2.0, beside) * smoothstep(-1.2, 0.0, dot(place - _HeroPlace.xy, _LineStart.zw));
    float hair = 0.55 * noise(vec2(run * 0.08, across * 5.0 + 30.0)) + 0.45 * noise(vec2(run * 0.3, across * 15.0 + 9.0));
    float drop = noise(vec2(run * 1.1, across * 9.0 + 60.0));
    float above = smoothstep(-0.9, -0.1, place.y - _HeroPlace.z + 0.5 * noise(place * 3.0));
    float dry = 1.0 - tint.a + smoothstep(4.0, 0.0, _LineLength - along) + 0.7 * near + 3.0 * (stopped + 1.0 - above);

    float aside = abs(across) / max(broad, 0.01), flank = 1.1 * smoothstep(0.25, 1.1, aside) + 4.0 * max(aside - 1.0, 0.0);
    float left = 2.2 * mix(hair, drop, near) - 0.2 - dry - flank - 0.3 * (1.0 - glow);
    float drawn = clamp(left / max(fwidth(left), 0.1) + 0.5, 0.0, 1.0) * step(0.0, along);
    float core = glow * smoothstep(0.0, 0.06, 0.1 + 0.5 * (hair - 0.5) - 0.4 * near - abs(aside - 0.1));
    vec3 tone = tint.rgb / max(tint.a, 0.01);
    colour = vec4(mix(tone * (0.7 + 0.6 * hair), tone * vec3(0.45, 0.2, 0.4), core), 1) * drawn * seen();
}
