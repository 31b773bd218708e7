/*
 * The values serve as array indices in SimulatedHeadset: Left 0, Right 1.
 */
namespace Scenic;

public enum HandSide { Left, Right }
