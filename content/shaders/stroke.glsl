#include "hero"

// The stroke that the player draws, as painted with a wet brush (component StreamInk). tint: dryness of the brush; half the width of the stroke;
// distance that the brush has travelled, in world units; half the width of the quad. Both widths are relative to that of the brush, so that bristles
// keep their width and end one by one where the stroke gets thinner.
const vec3 jade = vec3(0.14, 0.55, 0.49), deep = vec3(0.02, 0.19, 0.185);

void main() {
    float dry = tint.x, full = tint.y, travelled = tint.z, aside = (2.0 * uv.y - 1.0) * tint.w;

    // Thick bristles, each with its own length, and finer ones between them. They aren't quite straight, as in strokes by hand.
    float hand = noise(travelled * 0.2, 20.0), strand = aside + 0.25 * hand;
    float fine = noise(vec2(travelled * 0.3, strand * 9.0 + 40.0)), grain = noise(vec2(travelled * 1.6, strand * 18.0));
    float hair = 0.5 + 2.0 * (0.54 * noise(vec2(travelled * 0.05, strand * 3.6 + 5.0)) + 0.3 * fine + 0.16 * grain - 0.5);

    // The thickest part of the stroke has no gaps. Behind it, bristles end all over the width.
    float loose = smoothstep(0.0, 0.3, dry), left = hair + 0.6 + loose * (1.2 * fine - 0.9) - 1.15 * dry;
    float edge = full * (1.0 - (0.3 + 0.3 * loose) * smoothstep(0.1, 0.5, full) * clamp(1.0 - hair, 0.0, 1.0)) - abs(aside);
    float drawn = clamp(left / clamp(fwidth(left), 0.05, 0.3) + 0.5, 0.0, 1.0) * clamp(edge / max(1.4 * fwidth(aside), 0.001) + 0.5, 0.0, 1.0);

    // A core of dark ink, most of it in the thickest part, changes from one side to the other and ends before the stroke does. A few bristles have no
    // ink at all, and the outermost one is thin and pale.
    float core = smoothstep(0.0, 0.1, 0.12 + 0.45 * fine - 0.2 * smoothstep(0.0, 0.45, dry) + 0.6 * (hair - 0.5) - abs(aside + (1.1 * hand - 0.65) * full));
    float spent = 0.6 * fine + 0.4 * grain - 0.73;
    float slit = clamp(spent / max(fwidth(spent), 0.04) + 0.5, 0.0, 1.0) * smoothstep(0.4, 0.6, full) * smoothstep(0.05, 0.15, edge);
    float thin = smoothstep(0.09, 0.05, edge) * smoothstep(0.3, 0.5, full);
    vec3 tone = mix(jade * (0.55 + 0.8 * hair), deep, core);
    tone = mix(tone, 1.25 * jade, thin);
    colour = vec4(mix(tone, paper, slit), 1) * drawn * mix(0.3, 1.0, smoothstep(1.7, 2.7, fromHer())) * seen();
}
