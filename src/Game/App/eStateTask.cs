namespace Tolmira;

public enum eStateTask { Active, Finish }
