// A pool of ink on the floor, which is seen at a flat angle. Its middle is wet and uneven, it ends in dry bristles on the side to which the hit went,
// and its water spreads into the paper. As the alpha of the tint falls, the paper soaks it up.
// The alpha of the texture says how far inside the pool a pixel is; 0.5 is its edge.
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
