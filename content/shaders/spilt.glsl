#include "hero"

// Ink that was thrown, or pulled over the paper by one blow: pictures of it are the denser the longer it stays there, and get their colour from
// the tint. As that fades it opens hair by hair, but what is left has its full colour. While all is there a fine rim parts it from what is like it.
// Where a picture is pale there was more water than ink, and what lies behind is seen; where it is white, paper stays bare.
uniform float bare; // so many units round her it leaves to the paper: she is as black as it is
uniform float hemmed = 0.5; // how much of that rim is seen
uniform vec4 core; // where it is wet it has this one; only its borders and its dry hairs have the colour, and they dry darker
uniform float rind = 0.34; // as dense is it where that begins

void main() {
    const float border = 0.16; // as dense is a picture there
    float near = bare > 0.0 ? smoothstep(3.0 * bare, bare, fromHer()) : 0.0;
    vec4 found = texture(picture, vec3(uv, page));
    float deep = found.a, dried = (1.0 - border) * (1.0 - tint.a) + near;
    float left = deep - border - dried, inside = left / max(fwidth(deep), 0.004) + 0.5; // pixels
    float broad = smoothstep(border, 2.0 * border, textureLod(picture, vec3(uv, page), 2.5).a); // hairs as fine as a pixel have no rim
    float rim = hemmed * clamp(1.0 - 8.0 * dried, 0.0, 1.0) * broad;
    vec3 full = tint.rgb / max(tint.a, 0.001), hem = full.g > 0.7 ? ink : paper;
    float wet = smoothstep(rind, rind + 0.08, deep - border);
    full *= mix(1.0, mix(0.8, 1.2, clamp((deep - border) / rind, 0.0, 1.0)), core.a);
    full = mix(full, core.rgb, core.a * wet);
    float pale = (found.g / max(deep, 0.01) - ink.g) / (paper.g - ink.g), bright = smoothstep(0.7, 0.9, pale);
    full = mix(full * (1.0 + max(pale, 0.0)), paper, bright); // or it would be lost on black
    float there = clamp(inside + rim, 0.0, 1.0) * (1.0 - max(pale, 0.0) * (1.0 - bright));
    there *= min(12.0 * tint.a, 1.0); // steep borders would stay behind as dotted lines
    colour = vec4(mix(mix(full, hem, min(2.0 * rim, 1.0)), full, clamp(inside, 0.0, 1.0)), 1) * there * seen();
}
