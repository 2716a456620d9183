#include "fallen"

// The mask of a dying character, which the stroke of `flung` carries along. It has only the colours of ink and paper, and its red. At the end it
// dries bristle by bristle, as the stroke does.
uniform vec4 face; // x, y: where the middle of the mask was on the character; z, w: where it is now; in world units
uniform float grown; // scale at the end, because a small mask would be lost in the stroke

void main() {
    vec2 hangs = (place - face.zw) / mix(1.0, grown, smoothstep(0.05, 0.35, age));
    vec4 found = hisAt(face.xy + rotated(hangs, 0.8 * max(age - 0.3, 0.0) * sign(way.z)), 1.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    vec2 drawn = alongBlow(hangs);
    float left = 1.0 - 1.4 * smoothstep(0.6, 0.95, age) - 0.5 * noise(vec2(0.8 * drawn.x, 20.0 * drawn.y) + own);
    colour = vec4(plain, 1) * found.a * smoothstep(0.1, 0.22, left);
    colour *= aboveGround() * seen();
}
