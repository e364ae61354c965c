// The black behind the stars of a planet's sky, a box round the eye.
#cull none
#depth read
#queue 1000

#vertex
in vec3 position;
uniform mat4 viewMatrix, projectionMatrix;
void main() { gl_Position = (projectionMatrix * vec4(mat3(viewMatrix) * position, 1.)).xyww; }

#fragment
out vec4 o;
void main() { o = vec4(0., 0., 0., 1.); }
