export interface SetUpProps {
  onBack: () => void;
  onDone: () => void;
}
