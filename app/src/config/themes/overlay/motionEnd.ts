/** Waits for the motion that the element's last change started, if any. */
export async function motionEnd(element: Element): Promise<void> {
  await Promise.allSettled(element.getAnimations().map((motion) => motion.finished));
}
