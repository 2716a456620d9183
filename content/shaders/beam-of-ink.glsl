#include "line"

// A beam that attacks, as one broad brush stroke. It is soon at full width, has a dark core and dry edges, and some bristles beside it leave bare
// paper. In front of the hero it breaks into drops, so that her outline stays visible, and it ends at the ground on which she stands.
// speed: of the ink, in units per second. glow: 1 for a beam that hurts, 0 for a dry one that only telegraphs it
uniform float speed = 30.0, glow = 1.0;
uniform float hers; // 1 for a beam of the hero herself, which doesn't end at her

void main() {
    vec2 on = onLine(), her = _HeroPlace.xy - _LineStart.xy;
    float along = on.x, run = along - speed * _LineTime, across = on.y + 0.2 * (noise(vec2(run * 0.12, 2.0)) - 0.5);
    float ahead = dot(her, _LineStart.zw) - along, beside = abs(dot(her, vec2(-_LineStart.w, _LineStart.z)));
    float meets = (1.0 - hers) * smoothstep(3.0, 2.0, beside);

    // Beams from the side get narrower towards the hero. Those from above keep the width in which they hurt.
    across /= 1.0 - 0.3 * meets * smoothstep(0.4, 0.7, abs(_LineStart.z)) * smoothstep(13.0, 1.0, ahead);
    float begun = clamp(along / min(5.0, 0.4 * _LineLength), 0.0, 1.0), broad = sqrt(begun) * (0.85 + 0.35 * noise(vec2(run * 0.09, 5.0)));

    // Near the hero the bristles break into drops, and behind her there is no ink.
    float near = smoothstep(5.5, 1.8, fromHer()), stopped = meets * smoothstep(1.2, 0.0, ahead);
    float fine = noise(vec2(run * 0.3, across * 15.0 + 9.0)), hair = 0.55 * noise(vec2(run * 0.08, across * 5.0 + 30.0)) + 0.45 * fine;
    float drop = 0.65 * noise(vec2(run * 0.8, across * 10.0 + 60.0)) + 0.35 * fine;
    float above = smoothstep(-0.9, -0.1, place.y - _HeroPlace.z + 0.5 * noise(place * 3.0));
    float dry = 1.0 - tint.a + smoothstep(4.0, 0.0, _LineLength - along) + 0.7 * near + 3.0 * (stopped + 1.0 - above);

    float aside = abs(across) / max(broad, 0.01), flank = smoothstep(0.45, 1.1, aside) + 4.0 * max(aside - 1.0, 0.0);
    float left = 2.2 * mix(hair, drop, near) - 0.1 - dry - flank - 0.75 * (1.0 - glow);
    float drawn = clamp(left / max(fwidth(left), 0.1) + 0.5, 0.0, 1.0);
    float gap = 0.9 * smoothstep(0.15, 0.6, noise(vec2(run * 0.12, across > 0.0 ? 3.0 : 17.0)));
    float bare = glow * (1.0 - near) * smoothstep(0.0, 0.1, left + gap) * smoothstep(0.3, 0.4, fine) * smoothstep(1.2, 1.1, abs(on.y));
    float core = glow * smoothstep(0.0, 0.06, 0.12 + 0.7 * (hair - 0.5) - 0.4 * near - abs(aside - 0.1));
    vec3 tone = tint.rgb / max(tint.a, 0.01);
    tone = mix(tone * (0.65 + 0.7 * hair), tone * vec3(0.45, 0.2, 0.4), core);
    colour = vec4(mix(paper * bare, tone, drawn), mix(bare, 1.0, drawn)) * step(0.0, along) * seen();
}
