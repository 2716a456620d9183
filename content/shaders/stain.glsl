// Ink dropped on damp paper, which lies flat on the floor: it creeps out along the fibres, here far and there hardly, and as it dries the water
// carries it to its border, so that its middle is pale. The picture says how far inside a pool this place is; the paper makes of that another
// border each time.
void main() {
    vec2 floorHere = place * vec2(1.0, 4.5); // it is seen aslant
    float drunk = 1.0 - tint.a, damp = smoothstep(0.25, 0.75, noise(0.6 * floorHere)), fibres = sway(vec2(5.0, 2.4) * floorHere) - 0.5;
    float inside = 2.0 * texture(picture, vec3(uv, page)).a - 1.0 + 0.6 * (sway(1.1 * floorHere) - 0.5) + 0.4 * fibres;
    float pool = smoothstep(-0.06 - 0.5 * damp * damp, 0.05, inside), wet = smoothstep(0.16, 0.0, drunk);
    float rim = pool * smoothstep(0.55, 0.0, inside) * (1.0 - 0.75 * damp);
    float creeps = smoothstep(-1.0, 0.2, inside + 1.2 * fibres);
    float density = 0.2 * creeps * creeps + pool * (0.03 + 0.3 * wet) + 0.42 * rim * rim;
    colour = vec4(ink, 1) * density * smoothstep(1.0, 0.45, drunk) * seen();
}
