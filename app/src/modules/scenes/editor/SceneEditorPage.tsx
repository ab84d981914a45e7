/*
 * Serves as the page for both a new scene and an existing one, told apart by whether the address
 * holds an id. The form hook loads the draft and saves it; the page hands the draft to the fields
 * and the form itself to the bar below them, which leaves for the list of scenes after a save.
 */
import { useParams } from "react-router";
import { S } from "@/generated/S";
import { failureOf } from "@/utils/services/failure/failureOf";
import { FormBar } from "@/widgets/form/FormBar";
import { Gone } from "@/widgets/page/Gone";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { useLeave } from "@/widgets/page/useLeave";
import { SceneFields } from "./SceneFields";
import { useSceneForm } from "./useSceneForm";

/** Creates a scene, or edits the one in the address. */
export const SceneEditorPage = () => {
  const { id } = useParams();
  // The key mounts a fresh Editor when the id changes, so that no draft or other state passes from
  // one scene to the next.
  return <Editor key={id} id={id} />;
};

/**
 * Gives false, which draws nothing, for a failure of any other kind.
 */
const ifGone = (error: unknown) => failureOf(error).kind === "gone" && <Gone title={S.scGone} />;

const Editor = ({ id }: { id: string | undefined }) => {
  const form = useSceneForm(id);
  const leave = useLeave("/smart");
  return (
    <KsPage
      wide
      title={id === undefined ? S.scNew : S.scEdit}
      top={<NeedsControl />}
      load={form.load}
      skeleton="form"
      failedTitle={S.scCantReach}
      instead={ifGone}
    >
      {(scene) => (
        <>
          {/* What is changed during the save would be lost with the page. */}
          <div inert={form.saving}>
            <SceneFields scene={scene} change={form.change} />
          </div>
          <FormBar form={form} label={S.scSave} onSaved={leave} />
        </>
      )}
    </KsPage>
  );
};
