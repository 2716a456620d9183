// Ink on the floor, which is seen aslant: a brush has left it there, and the paper drinks it. Its middle is wet and uneven, it runs dry in hairs
// where the blow went, and its water creeps on into the paper. The picture says how far inside a pool this place is.
void main() {
    vec2 floorHere = place * vec2(1.0, 4.5);
    float drunk = 1.0 - tint.a, damp = sway(0.8 * floorHere), fibres = sway(3.0 * floorHere);
    float hairs = sway(rotated(place, 0.04) * vec2(0.9, 14.0));
    float inside = 2.0 * texture(picture, vec3(uv, page)).a - 1.0 + 0.9 * (damp - 0.5) + 0.35 * (fibres - 0.5);
    float left = inside - 0.9 * drunk - 1.8 * max(hairs - 0.4, 0.0) * smoothstep(0.35, 0.8, uv.x);
    float wet = smoothstep(0.0, 0.06 + 0.3 * damp * damp, left) * mix(0.7, 0.42, smoothstep(0.35, 0.65, 0.5 * damp + 0.5 * hairs));
    float bled = 0.26 * smoothstep(-0.6, 0.2, inside) * smoothstep(1.0, 0.5, drunk);
    colour = vec4(ink, 1) * max(bled, wet) * seen();
}
