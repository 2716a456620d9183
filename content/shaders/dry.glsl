#include "hero"

// Marks of a brush that dry up: hair by hair the paper shows again, as far as the tint has faded, and what is left turns grey.
// Hairs that would be finer than the screen are left out.
uniform float bare; // so many units round her it leaves to the paper: she is as black as it is
uniform float thin = 1.0;  // the less, the broader are its hairs
uniform float faint = 0.3; // how much of its colour the last one has

void main() {
    vec2 pixel = thin * uv * pictureSize;
    float fine = clamp(0.35 * fwidth(pixel.y) - 0.5, 0.0, 1.0);
    float hair = mix(0.75 * noise(pixel * vec2(0.03, 0.42)) + 0.25 * noise(pixel * vec2(0.16, 0.9)), 0.5, fine);
    float near = bare > 0.0 ? smoothstep(2.6 * bare, bare, fromHer()) : 0.0;
    float stays = smoothstep(-0.4 * fine, 0.12 + 0.4 * fine, tint.a * 1.12 - 1.2 * near - smoothstep(0.15, 0.85, hair));
    colour = texture(picture, vec3(uv, page)) * vec4(tint.rgb / max(tint.a, 0.001), 1) * stays * mix(faint, 1.0, tint.a) * seen();
}
