// Draws a texture without any changes, such as scenery that was painted into it in advance.
void main() { colour = texture(picture, vec3(uv, page)); }
