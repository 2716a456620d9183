// What was painted beforehand, as it is.
void main() { colour = texture(picture, vec3(uv, page)); }
