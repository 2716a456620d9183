#version 330 core
// Stands before every other shader.
in vec2 place;  // in world units
in vec3 uv;     // place in the texture, and its page
in vec4 tint;   // premultiplied
in vec4 fill;
out vec4 colour;
uniform sampler2DArray picture;
