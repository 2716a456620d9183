#include "hero"

// Brush strokes that dry as the alpha of the tint falls: bristle by bristle the paper shows again, and the last remains turn grey. Bristles thinner
// than a pixel are left out.
uniform float bare; // radius in world units around the hero that stays free of ink, because she is as black; 0 for none
uniform float thin = 1.0; // a lower value makes the bristles broader
uniform float faint = 0.3; // opacity of the last remains, from 0 to 1

void main() {
    vec2 pixel = thin * uv * pictureSize;
    float fine = clamp(0.35 * fwidth(pixel.y) - 0.5, 0.0, 1.0);
    float hair = mix(0.75 * noise(pixel * vec2(0.03, 0.42)) + 0.25 * noise(pixel * vec2(0.16, 0.9)), 0.5, fine);
    float near = bare > 0.0 ? smoothstep(2.6 * bare, bare, fromHer()) : 0.0;
    float stays = smoothstep(-0.4 * fine, 0.12 + 0.4 * fine, tint.a * 1.12 - 1.2 * near - smoothstep(0.15, 0.85, hair));
    colour = texture(picture, vec3(uv, page)) * vec4(tint.rgb / max(tint.a, 0.001), 1) * stays * mix(faint, 1.0, tint.a) * seen();
}
