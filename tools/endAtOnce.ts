/**
 * From now on signals and errors end this process as if it was killed. An ordinary exit waits for a change of the records that
 * is under way, which may wait for this thread: the server would stand there for ever, and answer nobody. Nothing is lost, since
 * what has been answered is on the disk.
 */
export function endAtOnce(): void {
  // tsx turns signals without other listeners into an ordinary exit, and may add its own listener only after this.
  for (const signal of ['SIGINT', 'SIGTERM'])
    process.on(signal, () => {
      process.removeAllListeners(signal);
      process.kill(process.pid, signal);
    });
  process.on('uncaughtException', (error) => {
    console.error(error);
    process.kill(process.pid, 'SIGKILL');
    // Only the first process of a container outlives that.
    process.exit(1);
  });
}
