/** The same reply; `heard` runs whenever a part of it has come. */
export function listenTo(reply: Response, heard: () => void): Response {
  heard();
  // To a copy: a reply whose own stream is read counts as cancelled in some browsers.
  void follow(reply.clone(), heard);
  return reply;
}

async function follow({ body }: Response, heard: () => void): Promise<void> {
  const reader = body?.getReader();
  try {
    while (reader && !(await reader.read()).done) heard();
  } catch {
    // Whoever reads the reply hears of it.
  }
}
