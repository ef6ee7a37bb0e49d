"""The parts from which portraits.py puts people together."""
