// Light that has spread, over the picture that it comes from.
uniform float bloom;
void main() { colour = texture(picture, vec3(uv, 0)) * bloom; }
