uniform vec4 _Color; // = 1 1 1 1
uniform sampler2D _MainTex; // = white
uniform float _Soft; // = 0

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vUV;
out vec4 vColor;
void main() {
  vUV = uv;
  vColor = color * _Color;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vUV;
in vec4 vColor;
out vec4 o;
void main() {
  float disc = mix(1., pow(max(1. - length(vUV * 2. - 1.), 0.), 1.5), _Soft);
  o = texture(_MainTex, vUV) * vec4(vColor.rgb, 1.) * vColor.a * disc;
}
