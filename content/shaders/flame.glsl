// Painted fire. The alpha of the texture says how long each pixel stays as the alpha of the tint falls. Its brightness selects the colour: core where
// it is brightest, then the tint, and a deep red where it is darkest.
uniform vec4 core; // colour of the hottest parts
uniform float dry = 0.6; // brightness of the texture above which that colour begins

void main() {
    const float border = 0.16; // alpha of the texture at the outline of the fire
    vec4 found = texture(picture, vec3(uv, page));
    float left = found.a - border - (1.0 - border) * (1.0 - tint.a);
    float wet = found.g / max(found.a, 0.01), soft = 0.05 + 0.5 * fwidth(wet);
    vec3 full = tint.rgb / max(tint.a, 0.001);
    full = mix(full * vec3(0.85, 0.5, 0.6), full * 1.2, smoothstep(0.27 - soft, 0.27 + soft, wet));
    full = mix(full, core.rgb, smoothstep(dry - soft, dry + soft, wet));
    colour = vec4(full, 1) * clamp(left / max(0.14, 1.5 * fwidth(found.a)), 0.0, 1.0) * min(12.0 * tint.a, 1.0) * seen();
}
