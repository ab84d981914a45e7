import workletUrl from "./microphone.worklet?worker&url";

/** Gives the microphone's sound, one channel, until `signal` frees it. Fails with "NotAllowedError" when it is denied. */
export async function openMicrophone(
  sampleRate: number,
  onSamples: (samples: Float32Array) => void,
  signal: AbortSignal,
): Promise<void> {
  signal.throwIfAborted();
  const context = new AudioContext({ sampleRate });
  signal.addEventListener("abort", () => void context.close());
  // Before the microphone opens, so that the first word isn't lost.
  await context.audioWorklet.addModule(workletUrl);
  signal.throwIfAborted();
  const collector = new AudioWorkletNode(context, "collector", { numberOfOutputs: 0 });
  collector.port.onmessage = ({ data }: MessageEvent<Float32Array>) => signal.aborted || onSamples(data);

  const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
  const free = () => stream.getTracks().forEach((track) => track.stop());
  if (signal.aborted) return free();
  signal.addEventListener("abort", free);
  context.createMediaStreamSource(stream).connect(collector);
  // Made without a tap, it may run only now that the page records.
  void context.resume().catch(() => undefined);
}
