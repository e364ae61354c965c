in vec3 position;
in vec3 normal;
in vec2 uv;
in vec3 aEdge;
in vec3 aMat; // aMat: paint slot, window share, occlusion
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
out vec3 vP, vN, vE, vO;
out vec2 vUV;
out float vAO;
flat out float vM, vW;
void main(){
  vec4 w=modelMatrix*vec4(position,1.);
  vP=w.xyz;
  vO=position;
  vN=uNorm*normal;
  vE=aEdge;
  vUV=uv;
  vM=aMat.x;
  vW=aMat.y;
  vAO=aMat.z;
  gl_Position=projectionMatrix*viewMatrix*w;
}
