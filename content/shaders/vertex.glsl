#version 330 core
// Vertex shader of all quads. A shader NAME can have a vertex-NAME.glsl with a main of its own, which is appended to this file.
layout(location = 0) in vec2 cornerPlace;
layout(location = 1) in vec2 cornerUv;
layout(location = 2) in vec4 cornerTint;
layout(location = 3) in float cornerPage;
layout(location = 4) in vec4 cornerFill;
uniform vec4 view; // left, bottom, width and height of the visible area, in world units
out vec2 place;
out vec2 uv;
out vec4 tint;
flat out vec4 fill;
flat out float page;

// Passes on the values of the vertex and sets its position on the screen.
void stand() {
    place = cornerPlace;
    uv = cornerUv;
    tint = cornerTint;
    fill = cornerFill;
    page = cornerPage;
    gl_Position = vec4((cornerPlace - view.xy) / view.zw * 2.0 - 1.0, 0.0, 1.0);
}
