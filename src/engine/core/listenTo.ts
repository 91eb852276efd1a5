/** The same reply; `heard` runs whenever a part of it has come. */
export function listenTo(reply: Response, heard: () => void): Response {
  heard();
  const parts = new TransformStream<Uint8Array<ArrayBuffer>>({
    transform(part, out) {
      heard();
      out.enqueue(part);
    },
  });
  return new Response(reply.body?.pipeThrough(parts), reply);
}
