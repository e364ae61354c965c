// A texture with a tint that no light changes.
uniform vec4 _Color; // = 1 1 1 1
uniform sampler2D _MainTex; // = white

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform vec4 _MainTex_ST;
out vec2 vUV;
out vec4 vColor;
void main() {
  vUV = uv * _MainTex_ST.xy + _MainTex_ST.zw;
  vColor = color * _Color;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vUV;
in vec4 vColor;
out vec4 o;
void main() { o = texture(_MainTex, vUV) * vec4(vColor.rgb * vColor.a, vColor.a); }
