// A clean rim round a limb that is struck: as even as the gap that parts figures, but with a hard edge.
void main() {
    const float coarser = 3.2; // levels of the picture: so blurred it reaches beyond each outline by the same
    float near = texture(picture, vec3(uv, page), coarser).a;
    colour = vec4(fill.rgb, 1.0) * clamp((near - 0.45) / max(fwidth(near), 0.01) + 0.5, 0.0, 1.0) * tint * seen();
}
