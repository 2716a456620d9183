// A white line round a part of a figure that has been hit: as even as that of `halo`, but with a hard edge. fill: its colour.
void main() {
    // Mipmap level. In this blurred texture, all outlines are extended by the same distance.
    const float coarser = 3.2;
    float near = texture(picture, vec3(uv, page), coarser).a;
    colour = vec4(fill.rgb, 1.0) * clamp((near - 0.45) / max(fwidth(near), 0.01) + 0.5, 0.0, 1.0) * tint * seen();
}
