// The gap that parts a figure from whatever dark lies behind it. A brush went round her there: it is even, and soft at its outer edge.
// Round her enemies it comes and goes: the weaker its fill is, the less of it is there.
void main() {
    const float coarser = 3.2; // levels of the picture: so blurred it reaches beyond each outline by the same
    float near = texture(picture, vec3(uv, page), coarser).a;
    float left = smoothstep(-0.05, 0.05, fill.a - 0.94 * noise(uv * pictureSize * 0.01));
    colour = vec4(fill.rgb, 1.0) * 0.9 * smoothstep(0.1, 0.9, near) * left * tint * seen();
}
