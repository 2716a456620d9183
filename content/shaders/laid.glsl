// The paper over a finished picture.
void main() { colour = vec4(sheetHere(), 1); }
