/** The address of the file in the build. */
declare module '*.wasm' {
  const address: string;
  export default address;
}
