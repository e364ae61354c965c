in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform vec2 uSize;
uniform float uDepth;
out vec2 vU;
void main(){
  vU=(uv*2.-1.)*uSize;
  vec4 c=viewMatrix*modelMatrix*vec4(0.,0.,0.,1.);
  float s=length(modelMatrix[0].xyz);
  c.xy+=vU*s;
  gl_Position=projectionMatrix*c;
  if(uDepth>.5) gl_Position.z=gl_Position.w*.99998;
}
