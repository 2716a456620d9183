#include "paving"

// A painted thing that lies in the rock and is as grey: hardly paler than that where light falls on it, and lost where it is dark.
// Further down earth has closed over it, hair by hair.
uniform float closed; // below this height

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (found.a == 0.0) discard;
    vec3 seen = found.rgb / found.a;
    float light = clamp((seen.r - 0.1) / 0.85, 0.0, 1.0), glows = smoothstep(0.7, 0.4, seen.b / seen.r) * light; // embers
    float up = place.y - closed - 1.0 * noise(vec2(0.3 * place.x, seed)), dry = bristles(rotated(0.6 * place, 0.15));
    float left = found.a * (0.35 * leaves(0.6 * up + 0.5 - dry) + 0.35 * leaves(0.6 * up + 0.2 - dry) + 0.3 * leaves(0.6 * up - 0.1 - dry));
    vec3 stone = mix(ink, dulled(paper, 0.3), 0.1 + 0.58 * light);
    stone = mix(stone, dulled(paper, 0.2), 0.3 * smoothstep(1.8, -0.2, up)); // mist lies there
    colour = vec4(mix(stone, paper * seen / max(seen.r, 0.1), glows) * left, left);
}
