// Ink dropped on damp paper, which lies flat on the floor: grey bleeds out round it, here far and there hardly, and where it dries it gathers along
// its border. The picture says how far inside a pool this place is; what the paper makes of that is never the same.
void main() {
    vec2 floorHere = place * vec2(1.0, 4.5); // it is seen aslant
    float drunk = 1.0 - tint.a, damp = smoothstep(0.25, 0.75, noise(0.8 * floorHere)), fibre = sway(3.3 * floorHere);
    float inside = 2.0 * texture(picture, vec3(uv, page)).a - 1.0 + 0.3 * (damp - 0.5) + 0.3 * (fibre - 0.5);
    float pool = smoothstep(-0.02 - 0.3 * damp * damp, max(fwidth(inside), 0.02), inside);
    float rim = smoothstep(0.26, 0.0, inside) * (1.0 - 0.8 * damp), wet = smoothstep(0.25, 0.0, drunk);
    float halo = smoothstep(-0.85, 0.1, inside - 0.3 * fibre);
    float density = 0.2 * halo + pool * (0.13 + 0.16 * fibre + 0.4 * rim + 0.25 * wet);
    colour = vec4(ink, 1) * density * smoothstep(1.0, 0.45, drunk) * seen();
}
