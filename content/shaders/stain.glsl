// Ink on the floor, which is seen aslant: a flat pool, drawn out along the brush in dry hairs. As the paper drinks it the water carries it to its
// border, so that a pale middle is left within a dark rim, here broad and there hardly any, and at last only parts of that. The picture says how far
// inside a pool this place is.
void main() {
    vec2 floorHere = place * vec2(1.0, 4.5);
    float drunk = 1.0 - tint.a, damp = smoothstep(0.25, 0.75, sway(0.8 * floorHere));
    float hairs = 0.6 * noise(vec2(0.45 * place.x, 13.0 * place.y)) + 0.4 * noise(vec2(1.3 * place.x, 27.0 * place.y));
    float inside = 2.0 * texture(picture, vec3(uv, page)).a - 1.0 + 0.3 * (damp - 0.5) + 0.8 * (hairs - 0.5);
    float pixels = inside / max(fwidth(inside), 0.01);
    float rim = max(smoothstep(0.08 + 0.3 * damp, 0.0, inside), smoothstep(1.0 + 4.0 * damp, 0.5, pixels)) * (0.4 + 0.6 * damp);
    float wet = 0.4 + 0.6 * hairs, dry = 0.08 + 0.14 * hairs + 0.75 * rim;
    float stays = smoothstep(-0.05, 0.05, hairs + 0.5 * rim + 0.3 - 1.3 * smoothstep(0.3, 1.0, drunk));
    colour = vec4(ink, 1) * clamp(pixels + 0.5, 0.0, 1.0) * stays * mix(wet, dry, smoothstep(0.0, 0.1, drunk)) * seen();
}
