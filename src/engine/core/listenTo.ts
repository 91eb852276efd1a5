/** Returns the reply it was given, and calls `heard` whenever a part of it has arrived. */
export function listenTo(reply: Response, heard: () => void): Response {
  heard();
  // Reads a copy: a reply whose own stream is read counts as cancelled in some browsers.
  void follow(reply.clone(), heard);
  return reply;
}

async function follow({ body }: Response, heard: () => void): Promise<void> {
  const reader = body?.getReader();
  try {
    while (reader && !(await reader.read()).done) heard();
  } catch {
    // The code that reads the reply gets the error too.
  }
}
