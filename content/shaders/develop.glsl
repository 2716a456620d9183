// Last step of post-processing: lens distortion, colour grading, vignette and paper texture.

// In exposure, contrast and saturation, 1 changes nothing. lens: above 0 the image bulges towards the viewer, below 0 it recedes.
uniform float exposure = 1.0, contrast = 1.0, saturation = 1.0, lens;
// tone: factor for all colours. vignette: colour of the corners, as strong as its alpha.
uniform vec4 tone = vec4(1), vignette;

// Distorts texture coordinates. The corners of the frame stay in place, so no pixels from outside of it are needed.
vec2 throughLens(vec2 p) {
    vec2 away = p - 0.5;
    return 0.5 + away * (1.0 + lens * dot(away, away) * 2.0) / (1.0 + lens);
}

void main() {
    vec2 p = throughLens(uv);
    vec3 c = texture(picture, vec3(p, 0)).rgb;
    c = c * exposure / (1.0 + c * (exposure - 1.0)); // black and white stay as they are
    c = mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, saturation) * tone.rgb;
    c = (c - 0.5) * contrast + 0.5;
    vec4 found = texelFetch(sheet, ivec3(uv * vec2(textureSize(sheet, 0).xy), 0), 0);
    c = mix(c, vignette.rgb, vignette.a * cornerOf(uv)) * found.rgb;
    colour = vec4(c + (found.a - 0.5) / 255.0, 1); // dithering, against visible steps of soft shades
}
