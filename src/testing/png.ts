/** Returns the header of a PNG file. A client that does not draw reads nothing else. */
export function png(width: number, height: number): ArrayBuffer {
  const file = new DataView(new ArrayBuffer(24));
  file.setUint32(0, 0x89504e47);
  file.setUint32(16, width);
  file.setUint32(20, height);
  return file.buffer;
}
