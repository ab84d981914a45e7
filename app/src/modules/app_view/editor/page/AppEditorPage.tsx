import { useState } from "react";
import { useParams } from "react-router";
import type { AppEditor } from "../state/AppEditor";
import { Editing } from "./Editing";
import { Opening } from "./Opening";

export const AppEditorPage = () => {
  const { id = "" } = useParams();
  return <OneDashboard key={id} dashboardId={id} />;
};

// Once the dashboard is open, the component that loads it is gone, so no refresh can replace the working copy.
const OneDashboard = ({ dashboardId }: { dashboardId: string }) => {
  const [editor, setEditor] = useState<AppEditor>();
  return editor ? (
    <Editing editor={editor} onTakeTheirs={() => setEditor(undefined)} />
  ) : (
    <Opening dashboardId={dashboardId} onOpened={setEditor} />
  );
};
