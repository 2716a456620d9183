#include "hero"

// Splashes and single strokes of ink, in the colour of the tint. The alpha of the texture says how long each pixel stays as the alpha of the tint
// falls: the ink disappears bristle by bristle, but what is left keeps its full colour. Until then, a fine rim separates it from ink of the same
// colour behind it.
// Where the texture is grey, the ink is thin and shows what is behind it. Where the texture is white, there is bare paper.
uniform float bare; // radius in world units around the hero that stays free of ink, because she is as black; 0 for none
uniform float hemmed = 0.5; // opacity of the rim, from 0 to 1
uniform vec4 core; // colour of the wet middle, if its alpha is 1; then only the edges and dry bristles have the tint, and they dry darker
uniform float rind = 0.34; // alpha of the texture at which that middle begins, above that of the outline

void main() {
    const float border = 0.16; // alpha of the texture at the outline
    float near = bare > 0.0 ? smoothstep(3.0 * bare, bare, fromHer()) : 0.0;
    vec4 found = texture(picture, vec3(uv, page));
    float deep = found.a, dried = (1.0 - border) * (1.0 - tint.a) + near;
    float left = deep - border - dried, inside = left / max(fwidth(deep), 0.004) + 0.5; // distance from the outline in pixels
    // Bristles as thin as a pixel have no rim.
    float broad = smoothstep(border, 2.0 * border, textureLod(picture, vec3(uv, page), 2.5).a);
    float rim = hemmed * clamp(1.0 - 8.0 * dried, 0.0, 1.0) * broad;
    vec3 full = tint.rgb / max(tint.a, 0.001), hem = full.g > 0.7 ? ink : paper;
    float wet = smoothstep(rind, rind + 0.08, deep - border);
    full *= mix(1.0, mix(0.8, 1.2, clamp((deep - border) / rind, 0.0, 1.0)), core.a);
    full = mix(full, core.rgb, core.a * wet);
    float pale = (found.g / max(deep, 0.01) - ink.g) / (paper.g - ink.g), bright = smoothstep(0.7, 0.9, pale);
    full = mix(full * (1.0 + max(pale, 0.0)), paper, bright); // thin ink is lighter, otherwise it would be invisible on black
    float there = clamp(inside + rim, 0.0, 1.0) * (1.0 - max(pale, 0.0) * (1.0 - bright));
    there *= min(12.0 * tint.a, 1.0); // otherwise steep edges would remain as dotted lines
    colour = vec4(mix(mix(full, hem, min(2.0 * rim, 1.0)), full, clamp(inside, 0.0, 1.0)), 1) * there * seen();
}
