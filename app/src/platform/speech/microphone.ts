import workletUrl from "./microphone.worklet?worker&url";

/**
 * Passes on the microphone's sound, one channel, until `signal` aborts. Rejects with "NotAllowedError" if access is
 * denied.
 */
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
  // An audio context that was created without a tap may only start now that the page records.
  void context.resume().catch(() => undefined);
}
