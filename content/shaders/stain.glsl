// Ink on the floor, which is seen aslant: it dries from its middle, and what it carried stays along its border, which is dark until all has gone.
// The picture says how far inside a pool this place is.
void main() {
    vec2 floorHere = place * vec2(1.0, 4.5);
    float drunk = 1.0 - tint.a, damp = sway(0.8 * floorHere);
    float inside = 2.0 * texture(picture, vec3(uv, page)).a - 1.0 + 0.5 * (damp - 0.5) + 0.12 * (noise(4.0 * floorHere) - 0.5);
    float rim = smoothstep(0.3 + 0.3 * damp, 0.06, inside), middle = mix(0.6 + 0.3 * damp, 0.16 + 0.2 * damp, smoothstep(0.0, 0.25, drunk));
    float bled = 0.2 * smoothstep(-0.35, 0.0, inside);
    colour = vec4(ink, 1) * max(bled, smoothstep(0.0, 0.08, inside) * mix(middle, 0.8, rim)) * smoothstep(1.0, 0.55, drunk) * seen();
}
