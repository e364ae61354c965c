in vec3 position;
in vec3 normal;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
uniform vec3 uEye;
out float vT,vF;
void main(){
  vec4 w=modelMatrix*vec4(position,1.);
  vT=position.y;
  vF=abs(dot(normalize(uNorm*normal),normalize(uEye-w.xyz)));
  gl_Position=projectionMatrix*viewMatrix*w;
}
