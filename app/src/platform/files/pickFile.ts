interface Choice {
  /** Extensions or types, as ".json" or "image/*". Only a hint to the picker: check the file. */
  readonly accept?: string;
  /** Opens the camera where there is one. */
  readonly fromCamera?: boolean;
}

/**
 * Lets people choose one file; nothing when they don't. The phone's web view opens the system's picker, as a
 * browser does. Call it straight from a tap: later the engine opens none.
 */
export const pickFile = ({ accept = "", fromCamera = false }: Choice = {}): Promise<File | undefined> =>
  new Promise((resolve) => {
    const input = document.createElement("input");
    input.type = "file";
    input.accept = accept;
    input.hidden = true;
    if (fromCamera) input.setAttribute("capture", "environment");
    const done = () => {
      input.remove();
      resolve(input.files?.[0]);
    };
    input.addEventListener("change", done);
    input.addEventListener("cancel", done);
    // Outside the page it could be collected while the picker is open.
    document.body.append(input);
    input.click();
  });
